/** The screens share most of their code, which loads with the first of them. */
export {BackupPaceChart} from './BackupPaceChart';
export {Finish} from './Finish';
export {KmPace} from './KmPace';
export {MyPaceBand_Input} from './MyPaceBand_Input';
export {MyPaceBand_Result} from './MyPaceBand_Result';

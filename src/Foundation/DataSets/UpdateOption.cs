namespace VelModule.DataSetManager;

/// <summary>Which data set players get after an update of the game.</summary>
public enum UpdateOption
{
    MaintainDataSet,
    MergeToMaster,
    ShuffleAll,
}

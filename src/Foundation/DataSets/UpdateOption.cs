namespace VelModule.DataSetManager;

/// <summary>What happens to players who come back with a newer version of the game.</summary>
public enum UpdateOption
{
    MaintainDataSet,
    MergeToMaster,
    ShuffleAll,
}

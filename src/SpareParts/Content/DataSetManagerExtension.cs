using VelModule.Utility;

namespace VelModule.DataSetManager;

public static class DataSetManagerExtension
{
    /// <summary>Selects the next data set in the table instead of the one assigned to the player. The first set follows the last one.</summary>
    /// <param name="onlyLevelSet">Skips data sets without their own levels. Throws if the current data set is one of them.</param>
    public static void ChangeToNextDataSet(this DataSetManager manager, bool onlyLevelSet)
    {
        var sets = manager.Sets.Where(set => set.IsLevelSet || !onlyLevelSet).ToList();
        manager.ManualPostfix = sets.NextOrFirst(manager.CurrentSet).Postfix;
        manager.GetPostfix();
    }
}

using VelModule.Utility;

namespace VelModule.DataSetManager;

public static class DataSetManagerExtension
{
    /// <summary>Selects the next data set of the table manually. The first set follows the last one.</summary>
    /// <param name="onlyLevelSet">Skips sets without their own levels. The current set must have levels then.</param>
    public static void ChangeToNextDataSet(this DataSetManager manager, bool onlyLevelSet)
    {
        var sets = manager.Sets.Where(set => set.IsLevelSet || !onlyLevelSet).ToList();
        manager.ManualPostfix = sets.NextOrFirst(manager.CurrentSet).Postfix;
        manager.GetPostfix();
    }
}

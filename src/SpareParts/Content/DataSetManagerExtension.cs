using VelModule.Utility;

namespace VelModule.DataSetManager;

public static class DataSetManagerExtension
{
    /// <summary>Chooses by hand the set that comes next in the table; behind the last one comes the first.</summary>
    /// <param name="manager">Knows them.</param>
    /// <param name="onlyLevelSet">Leaves out those without levels of their own. The player must have one with levels then.</param>
    public static void ChangeToNextDataSet(this DataSetManager manager, bool onlyLevelSet)
    {
        var sets = manager.Sets.Where(set => set.IsLevelSet || !onlyLevelSet).ToList();
        manager.ManualPostfix = sets.NextOrFirst(manager.CurrentSet).Postfix;
        manager.GetPostfix();
    }
}

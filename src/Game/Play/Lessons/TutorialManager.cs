using Coppermere.Content;
using Coppermere.Storage;
using VelModule.DataSetManager;

namespace Custom;

/// <summary>Knows all lessons, and which of them the player has had.</summary>
public static class TutorialManager
{
    private const string TutorialClearCheckKey = "LAST_CLEARED_TUTORIAL_INDEX";
    private const string GiftKey = "DID_GET_TUTORIAL_GIFT@";
    private const int BoostersInGift = 3;

    private static readonly Shipped<IReadOnlyList<Tutorial>> OfMaster = Open("TutorialDataMaster", () => []);
    private static readonly Shipped<IReadOnlyList<Tutorial>> OfB = Open("TutorialDataB", () => OfMaster.Value); // as with levels that it lacks

    /// <summary>The lessons of the levels that are played.</summary>
    public static IReadOnlyList<Tutorial> Tutorials => (DataSetManager.Current.GetPostfix() == "B" ? OfB : OfMaster).Value;

    public static Tutorial? GetTutorial(int level, Tutorial.Type type) =>
        Tutorials.FirstOrDefault(tutorial => tutorial.LevelIndex == level && tutorial.Kind == type);

    /// <summary>Its place among those of the levels that are played; -1 for any other.</summary>
    public static int GetTutorialId(Tutorial tutorial) => Tutorials.ToList().IndexOf(tutorial);

    /// <summary>There is one that the player hasn't had, and the booster that it is about can be used.</summary>
    public static bool CanShowTutorial(int level, Tutorial.Type type) =>
        GetTutorial(level, type) is { } tutorial && !DidTutorialCleared(tutorial)
        && (tutorial.InfoList.SelectMany(info => info.BoosterMasks).FirstOrDefault() is not { } mask || CanUse(mask.BoosterType, tutorial));

    public static bool DidTutorialCleared(Tutorial tutorial) => !Define.AlwaysShowTutorial && PreferencesHelper.GetBool(GetTutorialKey(tutorial));

    /// <summary>It is stored under this that the player has had it.</summary>
    public static string GetTutorialKey(Tutorial tutorial) => $"{TutorialClearCheckKey}@{tutorial.Kind}@{tutorial.LevelIndex}";

    /// <summary>It doesn't come again.</summary>
    public static void SetTutorialCleared(Tutorial tutorial) => Remember.Set(GetTutorialKey(tutorial), true);

    /// <summary>The lessons of the level come again. Whoever calls saves.</summary>
    public static void DeleteTutorialClearData(int level)
    {
        foreach (var tutorial in Tutorials)
            if (tutorial.LevelIndex == level) Preferences.Current.DeleteKey(GetTutorialKey(tutorial));
    }

    /// <summary>Gives those that the lesson before a level is about, once.</summary>
    public static void GiveBoosters(int level)
    {
        if (GetTutorial(level, Tutorial.Type.READY) is not { } tutorial || PreferencesHelper.GetBool(GiftKey + level)) return;
        PreferencesHelper.SetBool(GiftKey + level, true); // together with the boosters, whatever happens next
        foreach (var type in tutorial.InfoList.SelectMany(info => info.BoosterMasks).Select(mask => mask.BoosterType).Intersect(ReadyBoosters.Types))
            Wallet.Gain(BoosterInfo.Of(type).InventoryItemId, BoostersInGift, "tutorial");
        Wallet.Save();
    }

    // A lesson before the level brings its boosters along.
    private static bool CanUse(BoosterType type, Tutorial tutorial) => tutorial.Kind == Tutorial.Type.READY
        ? ReadyBoosters.Types.Contains(type) && BoosterInfo.Of(type).IsUnlocked(tutorial.LevelIndex)
        : PlayBoosterInfo.All.Any(booster => booster.Type == type && (booster.IsFree(tutorial.LevelIndex) || booster.IsUsable(tutorial.LevelIndex)));

    private static Shipped<IReadOnlyList<Tutorial>> Open(string name, Func<IReadOnlyList<Tutorial>> builtIn) =>
        new(LevelFiles.Folder + name, text => TutorialConverter.ConvertData2Info(text).Where(IsWhole).ToArray(), builtIn);

    // A player can't get out of a step that nothing ends: its level is better played without a lesson.
    private static bool IsWhole(Tutorial tutorial)
    {
        if (tutorial.Trap is not { } trap) return true;
        Debugger.Error($"The lesson of level {tutorial.LevelIndex} is left out: nothing ends the step \"{trap.Description}\".");
        return false;
    }
}

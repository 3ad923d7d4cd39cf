using Coppermere.Content;
using Coppermere.Storage;
using VelModule.DataSetManager;

namespace Custom;

/// <summary>All tutorials, and which of them the player has finished.</summary>
public static class TutorialManager
{
    private const string TutorialClearCheckKey = "LAST_CLEARED_TUTORIAL_INDEX";
    private const string GiftKey = "DID_GET_TUTORIAL_GIFT@";
    private const int BoostersInGift = 3;

    private static readonly Shipped<IReadOnlyList<Tutorial>> MasterTutorials = Open("TutorialDataMaster", () => []);
    // Level set B uses the tutorials of the master set if it has none, just as for missing levels.
    private static readonly Shipped<IReadOnlyList<Tutorial>> TutorialsB = Open("TutorialDataB", () => MasterTutorials.Value);

    /// <summary>Tutorials of the active level set.</summary>
    public static IReadOnlyList<Tutorial> Tutorials => (DataSetManager.Current.GetPostfix() == "B" ? TutorialsB : MasterTutorials).Value;

    public static Tutorial? GetTutorial(int level, Tutorial.Type type) =>
        Tutorials.FirstOrDefault(tutorial => tutorial.LevelIndex == level && tutorial.Kind == type);

    /// <summary>Returns the index in <see cref="Tutorials"/>, or -1.</summary>
    public static int GetTutorialId(Tutorial tutorial) => Tutorials.ToList().IndexOf(tutorial);

    /// <summary>Whether the level has an unfinished tutorial. If it explains a booster, the player must be able to use the booster.</summary>
    public static bool CanShowTutorial(int level, Tutorial.Type type) =>
        GetTutorial(level, type) is { } tutorial && !DidTutorialCleared(tutorial)
        && (tutorial.InfoList.SelectMany(info => info.BoosterMasks).FirstOrDefault() is not { } mask || CanUse(mask.BoosterType, tutorial));

    public static bool DidTutorialCleared(Tutorial tutorial) => !Define.AlwaysShowTutorial && PreferencesHelper.GetBool(GetTutorialKey(tutorial));

    /// <summary>Returns the key under which the tutorial is stored as finished.</summary>
    public static string GetTutorialKey(Tutorial tutorial) => $"{TutorialClearCheckKey}@{tutorial.Kind}@{tutorial.LevelIndex}";

    /// <summary>Stores the tutorial as finished.</summary>
    public static void SetTutorialCleared(Tutorial tutorial) => PreferenceSaver.Set(GetTutorialKey(tutorial), true);

    /// <summary>Makes the tutorials of a level appear again. The caller has to save.</summary>
    public static void DeleteTutorialClearData(int level)
    {
        foreach (var tutorial in Tutorials)
            if (tutorial.LevelIndex == level) Preferences.Current.DeleteKey(GetTutorialKey(tutorial));
    }

    /// <summary>Gives the player the boosters that the tutorial before the level explains, once.</summary>
    public static void GiveBoosters(int level)
    {
        if (GetTutorial(level, Tutorial.Type.READY) is not { } tutorial || PreferencesHelper.GetBool(GiftKey + level)) return;
        PreferencesHelper.SetBool(GiftKey + level, true); // remembers that the player has the boosters; both are saved together
        foreach (var type in tutorial.InfoList.SelectMany(info => info.BoosterMasks).Select(mask => mask.BoosterType).Intersect(ReadyBoosters.Types))
            Wallet.Gain(BoosterInfo.Of(type).InventoryItemId, BoostersInGift, "tutorial");
        Wallet.Save();
    }

    // A tutorial before the level gives its boosters to the player. In a level, the player must own them, or they must be free.
    private static bool CanUse(BoosterType type, Tutorial tutorial) => tutorial.Kind == Tutorial.Type.READY
        ? ReadyBoosters.Types.Contains(type) && BoosterInfo.Of(type).IsUnlocked(tutorial.LevelIndex)
        : PlayBoosterInfo.All.Any(booster => booster.Type == type && (booster.IsFree(tutorial.LevelIndex) || booster.IsUsable(tutorial.LevelIndex)));

    private static Shipped<IReadOnlyList<Tutorial>> Open(string name, Func<IReadOnlyList<Tutorial>> fallback) =>
        new(LevelFiles.Folder + name, text => TutorialConverter.ConvertData2Info(text).Where(CanFinish).ToArray(), fallback);

    // Drops tutorials with a step that can't be finished, because the player would be stuck there.
    private static bool CanFinish(Tutorial tutorial)
    {
        if (tutorial.ImpossibleStep is not { } step) return true;
        Debugger.Error($"Ignoring the tutorial of level {tutorial.LevelIndex}: nothing ends the step \"{step.Description}\".");
        return false;
    }
}

using Coppermere.Stage;
using Custom;

namespace Coppermere.Gallery.Play;

/// <summary>The tutorials of the levels. Each step is completed automatically after a while.</summary>
internal static class TutorialExhibits
{
    private const float SecondsPerStep = 5;

    public static IEnumerable<Exhibit> All => TutorialManager.Tutorials.Where(tutorial => tutorial.Kind == Tutorial.Type.PLAY).Select(tutorial =>
        new Exhibit($"tutorial/{tutorial.LevelIndex}", "completed step by step",
            world => Show(world, tutorial.LevelIndex), SecondsPerStep * tutorial.InfoList.Count)
        {
            Popup = nameof(TutorialPopup),
        });

    private static void Show(World world, int level)
    {
        TutorialManager.DeleteTutorialClearData(level);
        if (FreeUnlockBoosters.Find(level) is { } gift) FreeUnlockBoosters.Take(gift); // gives the level's free booster now: its popup would open first
        PlayExhibits.OpenPage(world, level);
        world.Scenes.Active.Root.Add(new Thing("Tutorial player", new TutorialPlayer()));
    }
}

using Coppermere.Stage;
using Custom;

namespace Coppermere.Gallery.Play;

/// <summary>The lessons of the levels. After a while the hand does by itself what is shown.</summary>
internal static class LessonExhibits
{
    private const float SecondsOfStep = 5;

    public static IEnumerable<Exhibit> All => TutorialManager.Tutorials.Where(tutorial => tutorial.Kind == Tutorial.Type.PLAY).Select(tutorial =>
        new Exhibit($"lesson/{tutorial.LevelIndex}", "played step by step", world => Show(world, tutorial.LevelIndex), SecondsOfStep * tutorial.InfoList.Count)
        {
            Popup = nameof(TutorialPopup),
        });

    private static void Show(World world, int level)
    {
        TutorialManager.DeleteTutorialClearData(level);
        if (FreeUnlockBoosters.Find(level) is { } gift) FreeUnlockBoosters.Take(gift); // it would come first
        PlayExhibits.OpenPage(world, level);
        world.Scenes.Active.Root.Add(new Thing("Pupil", new Pupil()));
    }
}

using Dovudaz.BinarySerializer;

namespace Custom;

/// <summary>
/// Some popups and moves of a level that nobody sees, while the player looks at the first page. Whatever is done for the first time
/// takes longer, as its code is compiled and its texts are read: so he doesn't wait for it in his own first minute. It has a stage of
/// its own, and leaves nothing.
/// </summary>
public static class Rehearsal
{
    private const int Level = 4; // begins with a rainbow beside a striped fruit
    private const int Seed = 1;
    private const int LongestPlay = 1200; // frames

    private static readonly PopupKind[] FirstPopups = [ReadyPopup.Kind, SettingPopup.Kind, PlayExitPopup.Kind, LevelCompletePopup.Kind, ClearPopup.Kind];

    /// <param name="world">The player's, whose pictures it borrows.</param>
    public static Task Begin(World world)
    {
        var pictures = Array.ConvertAll([.. world.Pictures.Names], name => world.Pictures[name]);
        return Task.Factory.StartNew(() => Play(pictures), CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);
    }

    private static void Play(Picture[] pictures)
    {
        using var world = new World();
        foreach (var picture in pictures) world.Pictures.Add(picture);
        foreach (var style in GameText.All) world.TextStyles[style.Name] = style;
        EffectBook.Register(world);
        _ = TutorialManager.Tutorials; // the way to each level begins with the question for a lesson
        foreach (var popup in FirstPopups) popup.Make();

        if (LevelFiles.Read(Level) is not { } file) return;
        var (hud, painter) = (new PlayHud(), new Painter());
        var view = new CustomPlayGameView(hud);
        world.Scenes.Active.Root.Add(new Thing("Rehearsal") { new Thing("Board", view), hud.Thing });
        using var session = new CustomPlayGameController(new CustomGameInitializer(), view, Seed);
        view.Initialize(session);
        BinarySerializationManager.Load(session, file);
        view.PlaceBoard();
        session.StartGame();
        view.RainIn();
        for (var frame = 0; frame < LongestPlay && session.CanPlay(); frame++)
        {
            if (session.GetCurrentStateIndex() == GameStateIndex.READY && !TryMove(session)) break;
            session.Update();
            world.Step();
            world.Drawing.Paint(painter);
        }
    }

    private static bool TryMove(CustomPlayGameController session) =>
        session.GetInteractionInfo() is { } move && session.HandleUserInput(Array.ConvertAll(move.InputTiles, tile => session.Tiles[tile.Index]));
}

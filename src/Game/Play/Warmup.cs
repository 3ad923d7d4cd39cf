using Dovudaz.BinarySerializer;

namespace Custom;

/// <summary>
/// Plays a few moves and creates the first popups in an invisible world, while the player looks at the first page. The first run
/// of any code is slow, because it has to be compiled and its files read. Doing it here keeps the player's first minute smooth.
/// It changes neither the player's world nor stored data.
/// </summary>
public static class Warmup
{
    private const int Level = 4; // number of a level that starts with a rainbow beside a striped fruit
    private const int Seed = 1;
    private const int MaxFrames = 1200;

    private static readonly PopupKind[] FirstPopups = [ReadyPopup.Kind, SettingPopup.Kind, PlayExitPopup.Kind, LevelCompletePopup.Kind, ClearPopup.Kind];

    /// <param name="world">The player's world. Its pictures are shared.</param>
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
        EffectLibrary.Register(world);
        _ = TutorialManager.Tutorials; // loads the tutorials now, because every level needs them at its start
        foreach (var popup in FirstPopups) popup.Make();

        if (LevelFiles.Read(Level) is not { } file) return;
        var (hud, painter) = (new PlayHud(), new Painter());
        var view = new CustomPlayGameView(hud);
        world.Scenes.Active.Root.Add(new Thing("Warmup") { new Thing("Board", view), hud.Thing });
        using var session = new CustomPlayGameController(new CustomGameInitializer(), view, Seed);
        view.Initialize(session);
        BinarySerializationManager.Load(session, file);
        view.PlaceBoard();
        session.StartGame();
        view.FallIn();
        for (var frame = 0; frame < MaxFrames && session.CanPlay(); frame++)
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

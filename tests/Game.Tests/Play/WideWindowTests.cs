namespace Custom.Tests.Play;

/// <summary>In wide windows the board is as tall as the window, and everything else is beside it.</summary>
public sealed class WideWindowTests
{
    private static readonly Vector2 Wide = new(22.76f, 12.8f);

    [TestCase(16, 9, 9)]
    [TestCase(17.07f, 9, 9)]
    [TestCase(22.76f, 9, 9)]
    [TestCase(22.76f, 9, 10)]
    [TestCase(30.34f, 10, 7)]
    public void The_displays_stay_on_the_screen_and_beside_the_board(float width, int columns, int rows)
    {
        var board = string.Concat(Enumerable.Repeat($"\n{new string('?', columns)}", rows));
        using var game = new PlayedGame($"moves: 3\ngoal: destroy a 3\nstars: 10 20 30\n\nboard:\n{new string('+', columns)}{board}\n");
        game.Open(1);
        var before = CornersOfBoard();
        game.World.Screen = new(width, 12.8f);
        game.Step();
        var corners = CornersOfBoard();
        Assert.That(corners.High.Y - corners.Low.Y, Is.GreaterThan(1.2f * (before.High.Y - before.Low.Y)));
        var hud = game.World.Scenes.Active.Root.Child("Pages/PlayPage/Hud")!;
        foreach (var image in hud.FindAllBelow<Image>().Where(image => image.IsLive && image.Thing.Box!.Size.X < Canvas.Width))
        {
            var (low, high) = CornersOf(image.Thing);
            Assert.That(low.X > corners.High.X || high.X < corners.Low.X, $"{image.Thing} beside the board");
            Assert.That(new[] { -low.X, high.X, -low.Y * width / 12.8f, high.Y * width / 12.8f }, Has.All.LessThan(width / 2), $"{image.Thing} on the screen");
        }

        (Vector2 Low, Vector2 High) CornersOfBoard() =>
            (game.View.CameraOffset.PointToWorld(Vector2.Zero), game.View.CameraOffset.PointToWorld(new Vector2(columns, rows) * game.View.TileSize));
    }

    [TestCase(16)]
    [TestCase(22.76f)]
    public void Tutorials_can_be_read_and_finished(float width)
    {
        using var game = new PlayedGame();
        game.World.Screen = new(width, 12.8f);
        game.World.Scenes.Active.Root.Add(new Thing("TutorialPlayer", new TutorialPlayer()));
        List<string> failures = [];
        foreach (var tutorial in TutorialManager.Tutorials.Where(tutorial => tutorial.Kind == Tutorial.Type.PLAY))
        {
            game.OpenTutorial(tutorial.LevelIndex);
            TutorialInfo? lastRead = null;
            if (!game.Until(() => Read() && TutorialManager.DidTutorialCleared(tutorial))) failures.Add($"level {tutorial.LevelIndex} doesn't end");

            bool Read()
            {
                if (lastRead is not null && TutorialPopup.IsProcessingTutorial && SizeOfMascot() < 1)
                    failures.Add($"level {tutorial.LevelIndex}: the mascot leaves");
                if (TutorialPopup.GetCurrentTutorialInfo() is not { } info || info == lastRead) return true;
                game.Step(30); // waits until the text has appeared
                lastRead = info;
                if (game.World.Scenes.Persistent.Root.FindBelow<TutorialBox>() is not { } box) return true;
                if (info.AnimType == TutoAnimType.ArrowMoveDown && EndOfArrow().Y > 6.4f)
                    failures.Add($"level {tutorial.LevelIndex}: the arrow is above the screen");
                var (low, high) = CornersOf(box.Thing);
                foreach (var cell in info.BoardMaskCoordinates)
                {
                    var (from, to) = (PlaceOf(cell.X, cell.Y), PlaceOf(cell.X + 1, cell.Y + 1));
                    if (from.X < high.X && to.X > low.X && from.Y < high.Y && to.Y > low.Y)
                        failures.Add($"level {tutorial.LevelIndex}: {info.Description} hides {cell}");
                }

                return true;
            }
        }

        Assert.That(failures, Is.Empty);

        Vector2 PlaceOf(int x, int y) => game.View.CameraOffset.PointToWorld(new Vector2(x, y) * game.View.TileSize);

        float SizeOfMascot() => game.World.Scenes.Active.Root.FindBelow<Mascot>()!.Thing.Child("Figure")!.Scale.X;

        Vector2 EndOfArrow() => game.World.Scenes.Persistent.Root.FindBelow<TutorialHand>()!.Thing.Child("Picture")!.PointToWorld(Vector2.UnitY);
    }

    [Test]
    public void A_tutorial_step_follows_the_board_when_the_window_changes_its_shape()
    {
        using var game = new PlayedGame();
        game.OpenTutorial(1);
        game.World.Screen = Wide;
        game.Step(30);
        var highlighted = TutorialPopup.GetCurrentTutorialInfo()!.BoardMaskCoordinates;
        var middle = game.View.CameraOffset.PointToWorld(new Vector2(
            highlighted.Min(cell => cell.X) + highlighted.Max(cell => cell.X) + 1,
            highlighted.Min(cell => cell.Y) + highlighted.Max(cell => cell.Y) + 1) / 2 * game.View.TileSize);
        var openings = game.World.Scenes.Persistent.Root.FindAllBelow<DarkOverlay>().Select(darkness => darkness.Thing.Child("Opening")!.WorldPosition);
        Assert.That(openings.Select(opening => Vector2.Distance(opening, middle)), Is.EqualTo([0]).Within(0.01f));
    }

    [TestCase(16)]
    [TestCase(22.76f)]
    [TestCase(30.34f)]
    public void Open_settings_do_not_cover_the_boosters(float width)
    {
        using var game = new PlayedGame();
        game.World.Screen = new(width, 12.8f);
        game.Open(21);
        game.UntilReady();
        var settings = game.World.Scenes.Active.Root.FindBelow<SettingPlaySceneHandler>()!;
        settings.OnClickSettingButton();
        game.Step(30);
        var boosters = game.World.Scenes.Active.Root.FindBelow<BoosterHolder>()!.Thing.Children
            .Where(booster => booster.Active).Select(booster => CornersOf(booster).Low.Y);
        Assert.That(boosters, Is.Not.Empty.And.All.GreaterThan(CornersOf(settings.Thing.Child("Panel")!).High.Y));
    }

    [Test]
    public void Arrow_keys_lead_to_the_boosters_and_back_to_the_board()
    {
        using var game = new PlayedGame();
        game.World.Screen = Wide;
        game.Open(21);
        game.UntilReady();
        for (var i = 0; i < 7; i++) game.Press(Key.Right);
        Assert.That(HasFrame(), Is.True);
        game.Press(Key.Left);
        Assert.That(HasFrame(), Is.False);

        bool HasFrame() => game.World.Scenes.Active.Root.FindBelow<BoosterHolder>()!.Thing.FindAllBelow<Image>().Exists(image => image.Thing.Name == "Focus");
    }

    private static (Vector2 Low, Vector2 High) CornersOf(Thing thing) =>
        (thing.PointToWorld(new(thing.Box!.Rect.X, thing.Box.Rect.Y)), thing.PointToWorld(new(thing.Box.Rect.Right, thing.Box.Rect.Top)));
}

using Custom.Tests.Board;

namespace Custom.Tests.Pieces;

/// <summary>Tests the pieces whose views have code of their own, on boards in play with the game's real pictures.</summary>
public sealed class PieceViewTests
{
    private const string Head = "moves: 9\ngoal: destroy a 99\n";

    [TestCase("=", ExpectedResult = "tankcar_body_r", TestName = "A juice car of a random color has a picture")]
    [TestCase("g", ExpectedResult = "tankcar_body_r", TestName = "A juice car of a color without a picture uses another color")]
    [TestCase("b", ExpectedResult = "tankcar_body_y")]
    public string? Every_color_has_a_look(string color)
    {
        using var level = Open($"{Head}board:\nabc\nbca");
        var car = new DirectionClearBlockerPiece(3, color == "=" ? ColorIndex.RANDOM : new(color[0] - 'a'), Direction.UP, 1, 2);
        return PicturesOf(ViewFactory.CreateEntityView(level.View.CameraOffset, null, car, DrawMode.GAME)).FirstOrDefault();
    }

    [TestCase(DrawMode.GAME, ExpectedResult = 1)]
    [TestCase(DrawMode.MISSION_FOR_PLACEMENT, ExpectedResult = 8)]
    public int A_melon_shows_its_remaining_slices_on_the_board_and_all_in_the_goals(DrawMode mode)
    {
        using var level = Open($"{Head}board:\nabc\nbca");
        var melon = ViewFactory.CreateEntityView(level.View.CameraOffset, null, new CustomHitAllPiece(1), mode);
        return PicturesOf(melon).Count(name => name != "hit_all_plate");
    }

    [Test]
    public void Yarn_ties_a_button_to_its_group_below_and_to_the_left()
    {
        using var level = Open($"{Head}symbol: M = #GROUP group=1\nboard:\n#GROUP #GROUP a\n#GROUP M M\nb c d");
        int Yarn(int x, int y) => PicturesOf(ViewOn(level, x, y)).Count(name => name.StartsWith("button_string", StringComparison.Ordinal));
        Assert.That((Yarn(0, 2), Yarn(1, 2), Yarn(0, 1), Yarn(1, 1), Yarn(2, 1)), Is.EqualTo((1, 1, 0, 0, 1)));
    }

    [Test]
    public void A_bubble_has_the_color_of_its_fruit()
    {
        using var level = Open($"{Head}board:\n@a b\nb c");
        var (tile, bubble) = (level.Session.GetTile(0, 1)!, ViewOn(level, 0, 1, Layer.COVER));
        Assert.That(PicturesOf(bubble).First(), Is.EqualTo("durable_cover_red"));
        ((IColor)tile.Piece!).Color = new(1);
        level.View.OnChangeColor(tile, tile.Piece);
        Assert.That(PicturesOf(bubble).First(), Is.EqualTo("durable_cover_yellow"));
    }

    [Test]
    public void A_spinning_top_shows_how_many_steps_are_left()
    {
        using var level = Open($"{Head}symbol: R = RR type=MIDDLE input=LEFT output=RIGHT\nboard:\nWALKERaR bR cR HOMEaR\nb c d e");
        var steps = ViewOn(level, 0, 1, Layer.FOLLOWER).Thing.FindBelow<Label>()!;
        Assert.That(steps.Text, Is.EqualTo("3"));
        level.View.OnMoveFollower(level.Session.GetTile(0, 1)!, level.Session.GetTile(1, 1)!);
        Assert.That(steps.Text, Is.EqualTo("2"));
    }

    [Test]
    public void A_blocked_toy_shows_the_same_number_of_steps_as_before()
    {
        using var level = Open($"{Head}symbol: R = RR type=MIDDLE input=LEFT output=RIGHT\nboard:\nLISTENERR LISTENERR bR HOMEa\nd c d e");
        Assert.That(level.Settle());
        level.Session.GetTile(0, 1)!.GetEntity<FollowerPiece>()!.HitCount = 1;
        level.Session.UseAbility(new AddMoveAbility(1), [level.Session.GetTile(0, 0)!]);
        Assert.That(level.Settle());
        Assert.That(ViewOn(level, 0, 1).Thing.FindBelow<Label>()!.Text, Is.EqualTo("3"));
    }

    [Test]
    public void A_spinning_top_shows_no_number_if_its_road_leads_into_a_loop()
    {
        using var level = Open($"{Head}symbol: R = RR type=MIDDLE input=LEFT output=RIGHT\nsymbol: L = RR type=MIDDLE input=RIGHT output=LEFT\n"
            + "board:\nWALKERaR bR cL\nb c d");
        Assert.That(ViewOn(level, 0, 1, Layer.FOLLOWER).Thing.FindBelow<Label>()!.Text, Is.Empty);
    }

    [Test]
    public void A_spinning_top_ends_only_its_own_effect()
    {
        using var level = Open($"{Head}board:\nWALKERa b WALKERc\nb c d");
        level.World.Templates.Add("HitFollower", () => new("Whirl", new EffectHandler(0.1f)));
        var (first, second) = (ViewOn(level, 0, 1, Layer.FOLLOWER), ViewOn(level, 2, 1, Layer.FOLLOWER));
        Hit(first, level, 0);
        Run(level, 0.2f); // long enough for the first top's effect to end and return to the pool
        Hit(second, level, 2);
        Hit(first, level, 0);
        first.DestroySelf();

        Assert.That(second.Thing.FindBelow<EffectHandler>(), Is.Not.Null);

        static void Hit(EntityView top, Level level, int x) => top.OnHit(level.View, level.Session.GetTile(x, 1)!, top.Entity, HitType.MATCH);
    }

    [Test]
    public void A_time_bomb_explodes_at_zero_and_recovers_when_it_gets_more_moves()
    {
        using var level = Open($"{Head}board:\n!a b\nb c");
        var view = ViewOn(level, 0, 1);
        var picture = view.Thing.FindBelow<Sprite>()!;
        Assert.That(AngleAtCount(1), Is.Zero);
        Assert.That(AngleAtCount(0, seconds: 0.31f), Is.Not.Zero);
        Run(level, 1);
        Assert.That((view.Thing.Child("Body")!.Angle, picture.Tint == Color.White), Is.EqualTo((0, false)), "black with soot");
        Assert.That((AngleAtCount(5), picture.Tint == Color.White), Is.EqualTo((0, true)));
        Assert.That(view.Thing.FindBelow<Label>()!.Text, Is.EqualTo("5"));

        float AngleAtCount(int count, float seconds = 2.02f)
        {
            ((TimeBombPiece)view.Entity).TimeCount = count;
            view.OnUpdate(level.Session.GetTile(0, 1), view.Entity, Layer.END);
            Run(level, seconds);
            return view.Thing.Child("Body")!.Angle;
        }
    }

    [Test]
    public void The_glow_of_a_new_piece_follows_it_but_not_the_next_piece_of_the_same_view()
    {
        using var level = Open($"{Head}board:\na b\n-a c");
        var (view, parent) = (ViewOn(level, 0, 0), level.View.CameraOffset);
        view.OnMakeEntity(level.Session.GetTile(0, 0)!, view.Entity, MakeEntityReason.MATCH);
        var light = Pool.GetUsingItems("MergeParticle")[0];
        view.Thing.Position = new(0, -50);
        Run(level, 0.1f);
        Assert.That(Vector2.Distance(light.WorldPosition, view.Thing.WorldPosition), Is.Zero.Within(1e-5));

        var position = light.WorldPosition;
        view.DestroySelf();
        Assert.That(ViewFactory.CreateEntityView(parent, null, new LinePiece(new(1), LineDirection.VERTICAL), DrawMode.GAME), Is.SameAs(view));
        Run(level, 0.1f);
        Assert.That((light.Active, light.WorldPosition), Is.EqualTo((true, position)));
    }

    [Test]
    public void A_bubble_appears_after_the_animation_of_its_soap_dish()
    {
        using var level = Open($"{Head}board:\na b\nb c");
        var tile = level.Session.GetTile(0, 0)!;
        tile.AddOrUpdateEntity(new DurableCover(1));
        level.View.OnCreateEntity(tile, tile.GetEntity(Layer.COVER)!);
        var animation = level.View.OnMakeEntity(tile, tile.GetEntity(Layer.COVER), MakeEntityReason.MAKE_COVER);
        var bubble = ViewOn(level, 0, 0, Layer.COVER).Thing;
        Run(level, 0.2f);
        Assert.That(bubble.Scale, Is.EqualTo(Vector2.Zero));

        Run(level, 0.5f);
        Assert.That((animation.IsCompletedSuccessfully, bubble.Scale), Is.EqualTo((true, Vector2.One)));
    }

    [TestCase(false)]
    [TestCase(true)]
    public void A_panel_animates_only_new_pieces(bool isNew)
    {
        using var level = Open($"{Head}board:\nMAKE b\nb c");
        var tile = level.Session.GetTile(0, 1)!;
        level.Settle();
        level.Step(60);
        if (isNew) tile.DestroyEntityForce(Layer.PIECE);
        new CheckSpecialPieceCreatorStep().Activate(level.Session, timePaused: false);
        Assert.That(ViewOn(level, 0, 1).Thing.Scale, Is.EqualTo(isNew ? Vector2.Zero : Vector2.One));
    }

    [TestCase("=BLOCK")]
    [TestCase("=CAGE")]
    public void A_rocket_runs_its_engine_unless_a_lock_holds_it(string held)
    {
        using var level = Open($"{Head}board:\n{held}^b b\nb c");
        var rocket = ViewOn(level, 0, 1);
        Assert.That(rocket.Thing.FindBelow<EffectHandler>(), Is.Null);

        var tile = level.Session.GetTile(0, 1)!;
        tile.DestroyEntity(tile.GetEntity(Layer.LOCK)!, ignoreDestroyMission: true, ignoreEffect: true);
        Assert.That(rocket.Thing.FindBelow<EffectHandler>(), Is.Not.Null);

        rocket.DestroySelf();
        Assert.That(Pool.GetUsingItems("RocketIdle"), Is.Empty);
    }

    [Test]
    public void A_rocket_hovers_over_its_tile_after_falling_into_a_new_level()
    {
        using var level = Open($"{Head}board:\n^a b\nb c");
        level.View.FallIn();
        Run(level, 3);
        Assert.That(ViewOn(level, 0, 1).Thing.Child("Body")!.Position.Length(), Is.LessThan(3));
    }

    [TestCase(0)]
    [TestCase(2)]
    public void A_juice_car_reports_all_tiles_and_arrives(int tiles)
    {
        using var level = Open($"{Head}board:\na b\nb c\n. d\nCANNONa b");
        var reported = new List<Tile>();
        List<Tile> path = [.. Enumerable.Range(2, tiles).Select(y => level.Session.GetTile(0, y)!)];
        var drive = level.View.OnPrepareAbility(new DirectionClearAbility(Direction.UP), [level.Session.GetTile(0, 0)!], path, reported.Add);
        Run(level, 2);

        Assert.That(drive.IsCompletedSuccessfully);
        Assert.That(reported, Is.EqualTo(path));
    }

    [TestCase("a", ExpectedResult = true)]
    [TestCase("CHAMELEONa", ExpectedResult = true)]
    [TestCase("-a", ExpectedResult = false, TestName = "A special piece explodes on its own tile")]
    [TestCase("=FALLSa", ExpectedResult = false, TestName = "A match only frees a locked piece")]
    public bool Pieces_of_a_larger_match_slide_to_its_tile(string piece)
    {
        using var level = Open($"{Head}board:\n{piece} b c d e\nb c d e f");
        var match = level.Session.Tiles.FindAll(tile => tile.Y == 1);
        level.View.OnMatch(match[4], match[..4]);
        Run(level, 0.1f);
        Assert.That(ViewOn(level, 1, 1).Thing.Position.X, Is.Positive);
        return ViewOn(level, 0, 1).Thing.Position.X > 0;
    }

    [Test]
    public void A_juice_car_collects_every_piece_of_its_color()
    {
        using var level = Open($"{Head}board:\na b\nb c\n. d\nCANNONa b");
        var (from, car) = (level.Session.GetTile(1, 3)!, level.Session.GetTile(0, 0)!);
        level.View.OnCollectEntity(from, new CustomLinePiece(CustomColorIndex.RED, LineDirection.VERTICAL), car, car.Piece!, 2, 0).Forget();
        Assert.That(level.View.CameraOffset.Children.Select(thing => thing.Find<CustomEntityView>()).OfType<CustomEntityView>().SelectMany(PicturesOf),
            Is.EqualTo(["block_r"]));
        Assert.That(level.Until(() => level.PlayedSounds.Contains("tankcar_charge"), frameLimit: 70));
    }

    [Test]
    public void A_juice_car_shows_how_many_fruits_it_still_needs()
    {
        using var level = Open($"{Head}board:\na b\nb c\n. d\nCANNONa18 b");
        var tile = level.Session.GetTile(0, 0)!;
        var number = ViewOn(level, 0, 0).Thing.FindBelow<Label>()!;
        Assert.That(number.Text, Is.EqualTo("18"));

        var car = (DirectionClearBlockerPiece)tile.Piece!;
        car.Durability = 3;
        level.View.OnUpdateEntity(tile, car);
        Assert.That(number.Text, Is.EqualTo("3"));
    }

    [Test]
    public void A_created_piece_without_a_picture_is_logged_and_the_others_are_shown()
    {
        using var level = Open($"{Head}board:\n[+] b\nb c");
        var machine = level.Session.GetTile(0, 1)!.Piece!;
        ((CreatorParameter)machine.GetParameter()).CreatorSelections =
        [
            new() { Selected = true, CreatedEntity = new PermanentBlockerPiece() },
            new() { Selected = true, CreatedEntity = new CustomRainbowPiece() },
        ];
        level.View.OnUpdateEntity(level.Session.GetTile(0, 1)!, machine);

        Assert.That(PicturesOf(ViewOn(level, 0, 1)), Does.Contain("block_special"));
        Assert.That(level.TakeErrors(), Has.Exactly(1).Items);
    }

    [TestCase("symbol: ANY = TREASURE display=7\ngoal: destroy ANY 3", "TREASURE", ExpectedResult = "sinker0")]
    [TestCase("goal: destroy !? 3", "!b", ExpectedResult = "timebomb_yellow")]
    public string? The_removed_piece_flies_to_a_goal_for_any_piece_of_its_kind(string goal, string piece)
    {
        using var level = Open($"moves: 9\n{goal}\nboard:\n{piece} b\nb c");
        var hud = new Thing("Hud");
        level.World.Scenes.Active.Root.Add(hud);
        level.View.MissionParent = hud;
        var mission = level.Session.Missions[0]!;
        level.View.OnCreateMission(mission);
        var tile = level.Session.GetTile(0, 1)!;
        level.View.OnAchieveMission(mission, tile, tile.Piece);

        return PicturesOf(level.View.CameraOffset.Children.Select(thing => thing.Find<CustomEntityView>()).OfType<CustomEntityView>().Single()).First();
    }

    [Test]
    public void The_tail_of_a_flight_ends_with_the_level()
    {
        using var level = Open($"{Head}board:\na b\nb c");
        level.World.Templates.Add("SinkerTail", () => new("Tail", new EffectHandler(0)));
        var toy = ViewFactory.CreateEntityView(level.View.CameraOffset, null, new TreasurePiece(), DrawMode.MISSION);
        toy.OnAchieveMission(level.View, Vector2.One, null, null).Forget();
        Run(level, 0.2f);
        toy.DestroySelf();
        level.View.ClearAll();
        Run(level, 2);
        Assert.That(Pool.GetUsingItems(), Is.Empty);
    }

    [Test]
    public void The_bundle_of_a_boss_does_not_burst_after_the_level()
    {
        using var level = Open($"{Head}board:\na b\nb c");
        var boss = ViewFactory.CreateEntityView(level.View.CameraOffset, null, new BossPiece(ColorIndex.NO_COLOR, 2, 2), DrawMode.GAME);
        boss.OnThrow(Vector2.One)!.Forget();
        Run(level, 0.2f);
        boss.DestroySelf();
        level.View.ClearAll();
        Run(level, 0.6f);
        Assert.That(Pool.GetUsingItems(), Is.Empty);
    }

    [Test]
    public void A_view_removed_during_a_jump_stands_still_when_it_is_reused()
    {
        using var level = Open($"{Head}board:\na b\nb c");
        var duck = CreateDuck();
        duck.OnAchieveMission(level.View, Vector2.One, null, null).Forget();
        Run(level, 0.1f);
        duck.DestroySelf();
        Assert.That(CreateDuck(), Is.SameAs(duck));
        Run(level, 0.5f);
        Assert.That((duck.Thing.Position, duck.Thing.Scale), Is.EqualTo((Vector2.Zero, Vector2.One)));

        EntityView CreateDuck() => ViewFactory.CreateEntityView(level.View.CameraOffset, null, new CapturePiece(), DrawMode.MISSION);
    }

    private static Level Open(string text) => Level.Of(text, seed: 1);

    private static void Run(Level level, float seconds)
    {
        for (var frame = 0; frame < seconds * Clock.Rate; frame++) level.World.Step();
    }

    private static EntityView ViewOn(Level level, int x, int y, Layer layer = Layer.PIECE) =>
        level.View.GetTileView(level.Session.GetTile(x, y)!)!.GetEntityView(layer)!;

    private static IEnumerable<string> PicturesOf(EntityView view) => view.Thing.FindAllBelow<Sprite>().Select(sprite => sprite.Picture?.Name).OfType<string>();
}

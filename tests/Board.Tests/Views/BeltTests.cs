namespace Custom.Tests.Board;

/// <summary>Conveyor of two tiles to the right. Pieces that leave its end enter at its start.</summary>
public sealed class BeltTests
{
    private Level _level;
    private Task _movement;

    [SetUp]
    public void StartConveyor()
    {
        _level = new("abcd/cdab");
        _level.Settle();
        Tile[] belt = [_level.Session.GetTile(2, 0)!, _level.Session.GetTile(1, 0)!];
        foreach (var tile in belt) tile.AddOrUpdateEntity(new Belt());
        _movement = _level.View.OnConveyor([belt]);
        _level.Step();
    }

    [TearDown]
    public void Close() => _level.Dispose();

    [Test]
    public void A_piece_leaves_one_end_while_it_enters_the_other()
    {
        var positions = Pieces().Select(view => _level.View.CameraOffset.FromWorld(view.Thing.WorldPosition).X).Order().ToArray();
        Assert.That(positions, Is.EqualTo([38f, 114, 190]).Within(3f), "one piece enters, one moves on, and one leaves");

        _level.Step(30);
        Assert.That(_movement.IsCompletedSuccessfully);
        Assert.That(Pieces().Select(view => view.Entity), Is.EqualTo(_level.Session.Tiles[1..3].Select(tile => tile.Piece).Reverse()));
        Assert.That(Pieces().Select(view => view.Thing.Position), Is.All.EqualTo(Vector2.Zero));
    }

    [Test]
    public void No_view_remains_after_the_piece_or_the_level_is_removed()
    {
        foreach (var tile in _level.Session.Tiles[1..3]) _level.View.OnDestroyEntity(tile, EntityShownOn(tile), ignoreEffect: true);
        _level.Step(30);
        Assert.That(Pieces(), Is.Empty);

        _level.Dispose();
        StartConveyor();
        _level.View.ClearAll();
        Assert.That(_movement.IsCompletedSuccessfully);
        Assert.That(Pool.GetUsingItems(), Is.Empty);
    }

    private Entity EntityShownOn(Tile tile) => _level.View.GetTileView(tile)!.EntityViews.Single().Entity;

    private EntityView[] Pieces() =>
        [.. _level.Session.Tiles[1..3].SelectMany(tile => _level.View.GetTileView(tile)!.Thing.Children)
            .Select(thing => thing.Find<EntityView>()).OfType<EntityView>()];

    private sealed class Belt() : EntityWithParameter<ConveyorParameter>(EntityIndex.NORMAL_CONVEYOR, Layer.CONVEYOR, new(), EntityRules.None), IConveyor
    {
        public PathType Type => PathType.MIDDLE;

        public Direction Input => Direction.LEFT;

        public Direction Output => Direction.RIGHT;

        public int TargetIndex => 0;
    }
}

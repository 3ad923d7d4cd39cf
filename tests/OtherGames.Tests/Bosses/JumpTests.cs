using Dovudaz.BossStrategy;

namespace Custom.Tests.Bosses;

public sealed class JumpTests
{
    private const string Board = """
        game: bosses
        moves: 30
        colors: a b c d e
        goal: destroy BOSS 1
        setting: BOSS health=9 moveInterval=99 abilityInterval=99

        board:
        + + + + + +
        ? ? ? ? ? ?
        ? ? ? ? ? ?
        BOSS ? ? ? ? ?
        ? ? ? ? ? ?
        """;

    [TestCase(Direction.NONE, 0.5f)]
    [TestCase(Direction.LEFT, 1)]
    public void Boss_arrives_on_its_new_tiles_by_jumping_or_around_the_edge(Direction newDirection, float seconds)
    {
        using var level = TrialLevel.Of(Board);
        level.Settle();
        var boss = level.Session.Tiles.Select(tile => tile.GetEntity(Layer.BOSS)).OfType<BossPiece>().First();
        var (from, to) = (level.Session.GetTile(boss.X, boss.Y)!, level.Session.GetTile(boss.X + 3, boss.Y)!);
        var view = level.View.GetTileView(from)!.GetEntityView(boss)!;
        boss.SetPivot(to);
        new JumpMoveAbility(new(boss, from, to, Direction.LEFT, newDirection), null, null, new JumpMoveAbilityView()).Run(level.Session, []).Forget();
        var frames = 0;
        for (; frames < 120 && !(frames > 5 && view.Thing.Parent == level.View.GetTileView(to)!.Thing && view.Thing.Position == Vector2.Zero); frames++)
            level.Step();

        Assert.That(frames / 60f, Is.EqualTo(seconds).Within(0.1f));
        Assert.That(level.View.TileViews.Where(tile => tile.EntityViews.Contains(view)).Select(tile => tile.Tile),
            Is.EquivalentTo(boss.GetTiles(level.Session)));
    }

    [Test]
    public void Jump_ability_runs_after_covered_pieces_have_reappeared()
    {
        using var level = TrialLevel.Of(Board);
        level.Settle();
        var boss = level.Session.Tiles.Select(tile => tile.GetEntity(Layer.BOSS)).OfType<BossPiece>().First();
        var (from, to) = (level.Session.GetTile(boss.X, boss.Y)!, level.Session.GetTile(boss.X + 3, boss.Y)!);
        PieceRecorder recorder = new();
        boss.SetPivot(to);
        new JumpMoveAbility(new(boss, from, to, Direction.LEFT, Direction.NONE), recorder, null, abilityView: null).Run(level.Session, []).Forget();

        Assert.That(recorder.Pieces, Has.Exactly(3).InstanceOf<NormalPiece>()); // only three pieces, because the fourth tile had none
    }

    private sealed class PieceRecorder : Ability
    {
        public Entity?[] Pieces { get; private set; } = [];

        public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => true;

        public override Task Run(IPlayGameController controller, Tile[] targets)
        {
            Pieces = Array.ConvertAll(targets, tile => tile.Piece);
            return Task.CompletedTask;
        }
    }
}

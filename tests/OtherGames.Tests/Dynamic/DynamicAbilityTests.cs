using System.Reflection;

namespace Dovudaz.Tests.Abilities;

/// <summary>Flyers and rainbows that react to changes of the board while they are animated.</summary>
public sealed class DynamicAbilityTests
{
    public interface IFullView : IPlayGameView, IDynamicFlyAwayAbilityHandler, IDynamicRainbowAbilityHandler;

    private readonly IFullView _view = DispatchProxy.Create<IFullView, FakeView>();

    private FakeView Fake => (FakeView)(object)_view;

    [Test]
    public void Flyer_chooses_a_new_target_when_its_target_is_destroyed()
    {
        var (board, arrive) = SendFlyer("a # b/c d a/b a #", goal: "#");
        var target = board.Session.Tiles.Single(tile => tile.FlyAwayCount > 0);
        target.DestroyEntityForce(Layer.PIECE);
        Assert.That(Fake.Calls, Does.Contain(nameof(IDynamicFlyAwayAbilityHandler.OnDynamicFlyAwayChangeTarget)));
        arrive();
        Assert.That(board.Session.GetEntityCount(EntityIndex.FIXED_BLOCKER_PIECE), Is.Zero);
    }

    [Test]
    public void Flyer_follows_a_falling_target()
    {
        var (board, arrive) = SendFlyer("_ O _/a b c/b c a", goal: "O");
        board[1, 1].DestroyEntityForce(Layer.PIECE);
        board[1, 0].DestroyEntityForce(Layer.PIECE);
        for (var frame = 0; frame < 10; frame++) board.Session.Update();
        Assert.That(board[1, 0].FlyAwayCount, Is.EqualTo(1));
        arrive();
        Assert.That(board.Session.GetEntityCount(EntityIndex.MOVABLE_BLOCKER_PIECE), Is.Zero);
    }

    [Test]
    public void Rainbow_hits_pieces_that_appear_during_its_animation()
    {
        TestBoard board = new("b c d b/a % c a/c b d c", view: _view, game: new()
        {
            MergeConditions =
            [
                new(EntityIndex.NORMAL_PIECE, EntityIndex.RAINBOW_PIECE, new DynamicRainbowByMergeAbility(false), removePiece: false, swapOnMerge: true),
            ],
        });
        Fake.SetAnimation(nameof(IDynamicRainbowAbilityHandler.OnRainbowBeam), () =>
        {
            ((NormalPiece)board[0, 0].Piece!).Color = new(0); // changes a tile that the rainbow has already searched
            return Task.CompletedTask;
        });
        board.Swap(0, 1, Direction.RIGHT);
        Assert.That(board.ToString(), Does.Not.Contain("a"));
    }

    [Test]
    public void Chameleons_count_for_goals_when_a_rainbow_turns_them_into_bombs()
    {
        DestroyEntityMission chameleons = new(new ChameleonPiece(ColorIndex.ALL)) { Parameter = { Goal = 9 } };
        TestBoard board = new("% *a b/_ _ _/CHAMELEONa _ a", missions: chameleons, game: new()
        {
            MergeConditions = [new(EntityIndex.BOMB_PIECE, EntityIndex.RAINBOW_PIECE, new DynamicRainbowBombAbility(), removePiece: false)],
        });
        board.Swap(0, 2, Direction.RIGHT);
        Assert.That(chameleons.Parameter.Goal, Is.EqualTo(8), $"{board}");
    }

    private (TestBoard Board, Action Arrive) SendFlyer(string rows, string goal)
    {
        TaskCompletionSource flight = new();
        Fake.SetAnimation(nameof(IDynamicFlyAwayAbilityHandler.OnDynamicFlyAway), () => flight.Task);
        Entity target = goal == "#" ? new FixedBlockerPiece(1) : new MovableBlockerPiece(1, canSplashRainbow: true);
        TestBoard board = new(rows, view: _view, game: new() { FlyAwayPieceAttackStrategy = new DynamicFlyAwayAttackStrategy() },
            missions: new DestroyEntityMission(target) { Parameter = { Goal = 9 } });
        board.Session.UseAbility(new DynamicFlyAwayAbility(1), [board[0, 0]]);
        return (board, Arrive);

        void Arrive()
        {
            flight.SetResult();
            Assert.That(board.Session.Settle(), "the board settles");
        }
    }
}

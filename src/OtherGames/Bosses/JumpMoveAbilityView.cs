/*
 * Animates a JumpMoveAbility in two calls: OnPrepareAbility stores the view and plays the hooks
 * before take-off, and OnRun then moves the boss. OnRun ties the boss to its new tile and picks
 * one of three paths: a new boss slides in, an out-and-in boss slides out and then in, and others
 * slide straight across. Each path ends in OnLand. Subclasses can replace single hooks or tweens
 * and keep this order.
 */
using Dovudaz.BossStrategy;

namespace Dovudaz.View;

/// <summary>
/// Animation of a boss that moves to new tiles: it jumps there, or leaves the screen and comes back from an edge. One
/// instance shows one jump at a time.
/// </summary>
public class JumpMoveAbilityView : AbilityView
{
    private const float Seconds = 0.5f; // duration of each part of the jump

    private PlayGameView? _view;

    /// <summary>Distance beyond the edge of the screen, in world units. Doubled at the bottom, where more of a boss would be visible.</summary>
    protected virtual float Margin => 2.5f;

    private PlayGameView View => _view ?? throw new InvalidOperationException("No jump has been prepared.");

    public override async Task OnPrepareAbility(
        IPlayGameView view, Ability ability, Tile[]? targetTiles, List<Tile>? affectedTiles, Action<Tile> onTileComplete)
    {
        // Stored before the checks, because a new boss has no start tile and skips the hooks, yet
        // OnRun still needs the view. Without it, the View property throws.
        _view = (PlayGameView)view;
        var data = ((JumpMoveAbility)ability).MoveData;
        if (data.FromTile is { } from && View.GetTileView(from)?.GetEntityView(data.TargetEntity) is { } boss)
            await (data.IsOutAndIn ? OnBeforeMoveOut(data, boss) : OnBeforeJump(View.Controller, data, boss));
        await base.OnPrepareAbility(view, ability, targetTiles, affectedTiles, onTileComplete);
    }

    public override async Task OnRun(IPlayGameView view, Ability ability, Tile[]? targetTiles, List<Tile> affectedTiles)
    {
        var data = ((JumpMoveAbility)ability).MoveData;
        if (View.GetTileView(data.FromTile ?? data.ToTile)?.GetEntityView(data.TargetEntity) is not { } boss) return;
        View.Relocate(boss, data.ToTile); // from now on, the boss's position is relative to the new tile
        // A new boss with an entry direction is also IsOutAndIn, so this test comes first;
        // otherwise the boss would leave the screen before it had arrived.
        if (data.IsNewSpawn) await MoveBossNewSpawn(boss, data);
        else if (data.IsOutAndIn) await MoveBossChangeDirection(boss, data);
        else await MoveBossNormal(boss, data);
    }

    public virtual Task OnBeforeJump(IPlayGameController controller, JumpMoveData data, EntityView entityView) => Task.CompletedTask;

    public virtual Task OnBeforeMoveOut(JumpMoveData data, EntityView entityView) => Task.CompletedTask;

    public virtual Task OnMoveOut(JumpMoveData data, EntityView entityView) =>
        CreateMoveOutTween(entityView.Thing, MoveOffScreen(entityView.Thing.WorldPosition, data.InitialDirection));

    public virtual Task OnMoveIn(JumpMoveData data, EntityView entityView)
    {
        // Puts the boss on its new tile, so that MoveOffScreen shifts it along one axis and it
        // slides in straight. A boss that moves RIGHT starts beyond the left edge.
        entityView.Thing.Position = Vector2.Zero;
        entityView.Thing.WorldPosition = MoveOffScreen(entityView.Thing.WorldPosition, data.NewMoveDirection.Opposite());
        return CreateMoveInTween(entityView.Thing);
    }

    public virtual Task OnLand(JumpMoveData data, EntityView entityView)
    {
        (entityView as Custom.BossView)?.Land();
        return Task.CompletedTask;
    }

    protected virtual async Task MoveBossNormal(EntityView entityView, JumpMoveData data)
    {
        await CreateJumpTween(entityView.Thing);
        await OnLand(data, entityView);
    }

    /// <summary>
    /// Takes two slides of 0.5 seconds, one out and one in, where a normal jump takes one.
    /// </summary>
    protected virtual async Task MoveBossChangeDirection(EntityView entityView, JumpMoveData data)
    {
        await OnMoveOut(data, entityView);
        await MoveBossNewSpawn(entityView, data);
    }

    protected virtual async Task MoveBossNewSpawn(EntityView entityView, JumpMoveData data)
    {
        await OnMoveIn(data, entityView);
        await OnLand(data, entityView);
    }

    public virtual Task CreateJumpTween(Thing boss) => boss.SlideTo(Vector2.Zero, Seconds).Ended;

    protected virtual Task CreateMoveOutTween(Thing boss, Vector2 destination) => boss.SlideToWorld(destination, Seconds).Ended;

    protected virtual Task CreateMoveInTween(Thing boss) => boss.SlideTo(Vector2.Zero, Seconds).Ended;

    /// <summary>
    /// Treats the screen centre as the world origin and changes one axis. With a screen 10 high and
    /// a margin of 2.5, UP gives Y = 5 + 2.5 = 7.5 and DOWN gives Y = -5 - 5 = -10. A direction
    /// other than these four leaves the position unchanged.
    /// </summary>
    private Vector2 MoveOffScreen(Vector2 position, Direction side)
    {
        var edge = View.World.Screen / 2;
        return side switch
        {
            Direction.DOWN => position with { Y = -edge.Y - 2 * Margin },
            Direction.UP => position with { Y = edge.Y + Margin },
            Direction.LEFT => position with { X = -edge.X - Margin },
            Direction.RIGHT => position with { X = edge.X + Margin },
            _ => position,
        };
    }
}

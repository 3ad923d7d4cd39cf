using System.Runtime.CompilerServices;

namespace Dovudaz;

/// <summary>Effect of a special piece, a merge, a booster or a breaking blocker when it is activated.</summary>
public abstract class Ability
{
    /// <summary>The tile where the ability was last activated.</summary>
    public Tile? TileOnActivated { get; protected set; }

    /// <summary>Animation of this ability only; null to use the default view of the session.</summary>
    public IAbilityView? View { get; init; }

    /// <summary>The ability was activated on a tile with <see cref="Spread"/>, so its hits create spread on other tiles.</summary>
    public bool HasSpread { get; private set; }

    /// <summary>Completes when all hits of the last run have been shown and dealt.</summary>
    public Task Hits { get; private set; } = Task.CompletedTask;

    /// <summary>Whether the ability can be used on these tiles. Must not change the board or use random numbers.</summary>
    public virtual bool CanUseAbility(IPlayGameController controller, Tile[] targets) =>
        targets is [var first, ..] && controller.IsInsideCurrentCamera(first);

    public abstract Task Run(IPlayGameController controller, Tile[] targets);

    public void MergeSpread(bool hasSpread) => HasSpread |= hasSpread;

    /// <summary>Called when a merge with this ability is prepared, while its pieces are still on the board.</summary>
    public virtual void OnMerge(IPlayGameController controller, MergeCondition mergeCondition)
    {
    }

    /// <summary>Creates a shallow copy. Abilities that contain lists or other abilities override it if needed.</summary>
    public virtual Ability Clone() => (Ability)MemberwiseClone();

    public override string ToString() => $"[Ability: {GetType().FullName}, {RuntimeHelpers.GetHashCode(this)}]";

    /// <summary>Remembers the tile as the place of activation, and whether it has <see cref="Spread"/>.</summary>
    protected void ActivateOn(Tile tile)
    {
        TileOnActivated = tile;
        MergeSpread(tile.HasSpread());
    }

    /// <summary>
    /// Locks the tiles and shows the ability. When the view reaches a tile, the tile is unlocked and passed to <paramref
    /// name="act"/>. Without a view this happens at once for all tiles, in order.
    /// </summary>
    /// <param name="onlyDrop">Blocks only falling pieces, so that other abilities can still hit the tiles.</param>
    protected async Task ShowOnTiles(IPlayGameController controller, Tile[]? targets, List<Tile> affectedTiles, Action<Tile> act,
        bool onlyDrop = false)
    {
        foreach (var tile in affectedTiles)
        {
            if (onlyDrop) tile.LockDrop();
            else tile.Lock();
        }

        if (controller.View is { } view)
        {
            await (View is { } abilityView
                ? GuardedView.ShowTiles(controller.Clock, affectedTiles, Complete,
                    report => abilityView.OnPrepareAbility(view, this, targets, affectedTiles, report))
                : view.OnPrepareAbility(this, targets, affectedTiles, Complete));
            return;
        }

        foreach (var tile in affectedTiles) Complete(tile);

        void Complete(Tile tile)
        {
            if (onlyDrop) tile.UnlockDrop();
            else tile.Unlock();
            act(tile);
        }
    }

    /// <summary>Finishes the ability's own animation, if it has one.</summary>
    protected Task AfterRun(IPlayGameController controller, Tile[] targets, List<Tile> affectedTiles) =>
        View is { } abilityView && controller.View is { } view
            ? GuardedView.Show(controller.Clock, () => abilityView.OnAfterRun(view, this, targets, affectedTiles))
            : Task.CompletedTask;

    /// <summary>Ends the run without waiting for its hits. Until they are dealt, the locked tiles keep the board from settling.</summary>
    protected Task Release(Task hits)
    {
        Hits = hits.LogErrors();
        return Task.CompletedTask;
    }
}

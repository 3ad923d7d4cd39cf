using System.Runtime.CompilerServices;

namespace Dovudaz;

/// <summary>What happens when something goes off: a special piece, a combination, a booster, a blocker that breaks.</summary>
public abstract class Ability
{
    /// <summary>The tile on which the ability last went off.</summary>
    public Tile? TileOnActivated { get; protected set; }

    /// <summary>A presentation of its own; without one the session's view shows the ability.</summary>
    public IAbilityView? View { get; init; }

    /// <summary>Its hits spread the cover on which it went off.</summary>
    public bool HasSpread { get; private set; }

    /// <summary>What the last run left to the view: it ends with the last tile.</summary>
    public Task Hits { get; private set; } = Task.CompletedTask;

    /// <summary>Answers without changing or drawing anything; <see cref="Run"/> is called only after a yes.</summary>
    public virtual bool CanUseAbility(IPlayGameController controller, Tile[] targets) =>
        targets is [var first, ..] && controller.IsInsideCurrentCamera(first);

    public abstract Task Run(IPlayGameController controller, Tile[] targets);

    public void MergeSpread(bool hasSpread) => HasSpread |= hasSpread;

    /// <summary>When a combination with this ability is set up: the pieces still lie there.</summary>
    public virtual void OnMerge(IPlayGameController controller, MergeCondition mergeCondition)
    {
    }

    /// <summary>Lists and abilities inside are shared unless an ability copies them.</summary>
    public virtual Ability Clone() => (Ability)MemberwiseClone();

    public override string ToString() => $"[Ability: {GetType().FullName}, {RuntimeHelpers.GetHashCode(this)}]";

    /// <summary>Notes where the ability goes off and takes up the spread there.</summary>
    protected void ActivateOn(Tile tile)
    {
        TileOnActivated = tile;
        MergeSpread(tile.HasSpread());
    }

    /// <summary>
    /// Locks the tiles and lets the view show the ability over them. Each is released and then acted on when its turn has
    /// come: at once, in their order, without a view.
    /// </summary>
    /// <param name="onlyDrop">Holds back falling pieces only: other hits still reach the tiles.</param>
    protected async Task HandOver(IPlayGameController controller, Tile[]? targets, List<Tile> affectedTiles, Action<Tile> act,
        bool onlyDrop = false)
    {
        foreach (var tile in affectedTiles)
        {
            if (onlyDrop) tile.LockDrop();
            else tile.Lock();
        }

        if (controller.View is { } view)
        {
            await (View is { } own
                ? GuardedView.ShowTiles(controller.Clock, affectedTiles, Complete,
                    report => own.OnPrepareAbility(view, this, targets, affectedTiles, report))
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

    /// <summary>Lets the ability's own presentation end, if it has one.</summary>
    protected Task AfterRun(IPlayGameController controller, Tile[] targets, List<Tile> affectedTiles) =>
        View is { } own && controller.View is { } view
            ? GuardedView.Show(controller.Clock, () => own.OnAfterRun(view, this, targets, affectedTiles))
            : Task.CompletedTask;

    /// <summary>Lets a run end before its hits have come. The locked tiles hold the board meanwhile.</summary>
    protected Task Release(Task hits)
    {
        Hits = hits.Watched();
        return Task.CompletedTask;
    }
}

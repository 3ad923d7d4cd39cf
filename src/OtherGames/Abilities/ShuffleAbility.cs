namespace Dovudaz;

/// <summary>Ability that shuffles the board. Afterwards, a move is possible, but there is no match yet.</summary>
public class ShuffleAbility : Ability
{
    /// <summary>Moves of the pieces in the last run. Null if no valid order was found.</summary>
    public List<ShuffleHistory>? ShuffleHistories { get; private set; }

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => true;

    public override async Task Run(IPlayGameController controller, Tile[] targets)
    {
        ShuffleHistories = GetShuffleData(controller);
        if (ShuffleHistories is null || View is not { } abilityView || controller.View is not { } view) return;

        List<Tile> movedTiles = ShuffleHistories.ConvertAll(move => move.From);
        await ShowOnTiles(controller, targets, movedTiles, _ => { });
        await GuardedView.Show(controller.Clock, () => abilityView.OnRun(view, this, targets, movedTiles));
        await AfterRun(controller, targets, movedTiles);
    }

    /// <summary>Rearranges the pieces. Returns null and changes nothing if there is no valid order.</summary>
    public virtual List<ShuffleHistory>? GetShuffleData(IPlayGameController controller) =>
        ShuffleImplementation.FindOrder(controller, isUnstable: false)?.CopyEntitiesFromCloned(controller);
}

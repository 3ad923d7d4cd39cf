namespace Dovudaz;

/// <summary>Shuffles the board so that it has a possible move but no finished match.</summary>
public class ShuffleAbility : Ability
{
    /// <summary>Moves of the last run; null if no valid order was found.</summary>
    public List<ShuffleHistory>? ShuffleHistories { get; private set; }

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => true;

    public override async Task Run(IPlayGameController controller, Tile[] targets)
    {
        ShuffleHistories = GetShuffleData(controller);
        if (ShuffleHistories is null || View is not { } own || controller.View is not { } view) return;

        List<Tile> chosen = ShuffleHistories.ConvertAll(move => move.From);
        await ShowOnTiles(controller, targets, chosen, _ => { });
        await GuardedView.Show(controller.Clock, () => own.OnRun(view, this, targets, chosen));
        await AfterRun(controller, targets, chosen);
    }

    /// <summary>Rearranges the pieces. Returns null and changes nothing if there is no valid order.</summary>
    public virtual List<ShuffleHistory>? GetShuffleData(IPlayGameController controller) =>
        ShuffleImplementation.FindOrder(controller, isUnstable: false)?.CopyEntitiesFromCloned(controller);
}

namespace Dovudaz;

/// <summary>Shuffles the board so that a move exists and no match stands on it.</summary>
public class ShuffleAbility : Ability
{
    /// <summary>Of the last run; null when no order was found.</summary>
    public List<ShuffleHistory>? ShuffleHistories { get; private set; }

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => true;

    public override async Task Run(IPlayGameController controller, Tile[] targets)
    {
        ShuffleHistories = GetShuffleData(controller);
        if (ShuffleHistories is null || View is not { } own || controller.View is not { } view) return;

        List<Tile> chosen = ShuffleHistories.ConvertAll(move => move.From);
        await HandOver(controller, targets, chosen, _ => { });
        await GuardedView.Show(controller.Clock, () => own.OnRun(view, this, targets, chosen));
        await AfterRun(controller, targets, chosen);
    }

    /// <summary>Lays the pieces anew; null, and nothing changed, where no order is found.</summary>
    public virtual List<ShuffleHistory>? GetShuffleData(IPlayGameController controller) =>
        ShuffleImplementation.FindOrder(controller, isUnstable: false)?.CopyEntitiesFromCloned(controller);
}

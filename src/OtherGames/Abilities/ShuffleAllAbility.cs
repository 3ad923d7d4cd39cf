namespace Dovudaz;

/// <summary>Shuffles the board.</summary>
/// <param name="canMatch">A match stands on the shuffled board and goes off at once; otherwise none does.</param>
public class ShuffleAllAbility(bool canMatch) : Ability
{
    public bool CanMatch => canMatch;

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) =>
        controller.PlayingTiles.Exists(tile => tile.CanShuffle());

    public override Task Run(IPlayGameController controller, Tile[] targets) =>
        ShuffleImplementation.Shuffle(controller, ShuffleReason.ABILITY, canMatch);
}

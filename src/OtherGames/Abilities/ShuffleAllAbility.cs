namespace Dovudaz;

/// <summary>Ability that shuffles all pieces that can be shuffled.</summary>
/// <param name="canMatch">The shuffled board contains a match, which is resolved at once. Otherwise it contains none.</param>
public class ShuffleAllAbility(bool canMatch) : Ability
{
    public bool CanMatch => canMatch;

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) =>
        controller.PlayingTiles.Exists(tile => tile.CanShuffle());

    public override Task Run(IPlayGameController controller, Tile[] targets) =>
        ShuffleImplementation.Shuffle(controller, ShuffleReason.ABILITY, canMatch);
}

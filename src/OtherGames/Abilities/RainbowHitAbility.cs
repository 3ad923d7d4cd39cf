namespace Dovudaz;

/// <summary>Ability that hits every piece with the same color as the piece on the target tile.</summary>
public sealed class RainbowHitAbility : Ability
{
    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) =>
        base.CanUseAbility(controller, targets) && FindTiles(controller, targets[0]).Count > 0;

    public override async Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (targets is not [var target, ..]) return;

        ActivateOn(target);
        await ShowOnTiles(controller, targets, FindTiles(controller, target),
            tile => tile.Hit(controller, HitType.RAINBOW, this, HasSpread));
    }

    private static List<Tile> FindTiles(IPlayGameController controller, Tile target) =>
        target.GetColor() is { IsReal: true } color && target.Piece!.CanMatch()
            ? TileSearchUtility.FindColorTiles(controller, color)
            : [];
}

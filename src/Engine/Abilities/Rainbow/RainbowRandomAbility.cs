namespace Dovudaz;

/// <summary>Ability of a rainbow without a partner: hits all pieces of a random color, more likely of a frequent one.</summary>
/// <param name="splashOnActivatedTile">After the pieces of the color, hits the neighbors of the rainbow's tile instead of the tile itself.</param>
public class RainbowRandomAbility(bool splashOnActivatedTile) : Ability
{
    public bool SplashOnActivatedTile => splashOnActivatedTile;

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) =>
        base.CanUseAbility(controller, targets) && controller.PlayingTiles.Exists(HasMatchableColor);

    public override async Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (targets is not [var start, ..]) return;

        ActivateOn(start);
        start.DestroyEntity(Layer.PIECE);
        var candidates = controller.PlayingTiles.FindAll(HasMatchableColor);
        if (candidates.Count == 0) return;

        var color = PickColor(candidates, controller);
        start.LockDrop();
        await ShowOnTiles(controller, targets, candidates.FindAll(tile => tile.GetColor() == color),
            tile => tile.Hit(controller, HitType.RAINBOW, this, HasSpread), onlyDrop: true);
        start.UnlockDrop();
        if (splashOnActivatedTile) start.Splash(controller, HitType.RAINBOW, this);
        else start.Hit(controller, HitType.RAINBOW, this, HasSpread);
    }

    /// <summary>Picks the color of a random tile, with equal chances for all tiles.</summary>
    protected virtual ColorIndex PickColor(List<Tile> matchableTiles, IPlayGameController controller) =>
        matchableTiles.Shuffle(controller.Random).First().GetColor();

    private static bool HasMatchableColor(Tile tile) => tile.GetColor().IsReal && !tile.PreventMatch();
}

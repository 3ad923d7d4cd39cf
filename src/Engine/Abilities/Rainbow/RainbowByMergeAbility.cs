namespace Dovudaz;

/// <summary>Ability of a rainbow merged with a colored piece: hits all pieces of that color.</summary>
public sealed class RainbowByMergeAbility : Ability, IRainbowByMergeAbility
{
    public ColorIndex Color { get; set; }

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) =>
        targets is [_, var partner, _, ..] && partner.GetColor().IsReal;

    public override async Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (targets is not [var center, var first, var second, ..]) return;

        // Finds out again which tile has the rainbow: the pieces may have been swapped since the merge was prepared.
        var (rainbow, partner) = first.HasEntity(EntityIndex.RAINBOW_PIECE) ? (first, second) : (second, first);
        TileOnActivated = center;
        MergeSpread(rainbow.HasSpread() || partner.HasSpread());
        rainbow.DestroyEntity(Layer.PIECE);

        rainbow.Lock();
        await ShowOnTiles(controller, [center, rainbow, partner], TileSearchUtility.FindColorTiles(controller, Color),
            tile => Activate(controller, tile));
        rainbow.Unlock();
        Activate(controller, rainbow);
    }

    private void Activate(IPlayGameController controller, Tile tile) => tile.Hit(controller, HitType.RAINBOW, this, HasSpread);
}

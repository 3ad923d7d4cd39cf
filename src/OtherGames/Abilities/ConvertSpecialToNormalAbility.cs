namespace Dovudaz;

/// <summary>Ability that turns a number of random special pieces into normal pieces of the same color.</summary>
public class ConvertSpecialToNormalAbility : Ability
{
    private readonly int _targetTileCount;

    public ConvertSpecialToNormalAbility(IAbilityView? abilityView, int targetTileCount)
    {
        View = abilityView;
        _targetTileCount = targetTileCount;
    }

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => true;

    public override async Task Run(IPlayGameController controller, Tile[] targets)
    {
        List<Tile> selectedTiles = [.. controller.Tiles.FindAll(CanTarget).Shuffle(controller.Random).Take(_targetTileCount)];
        if (selectedTiles.Count == 0) return;

        await ShowOnTiles(controller, targets, selectedTiles, tile => Convert(controller, tile));
        await AfterRun(controller, targets, selectedTiles);
    }

    protected virtual bool CanTarget(Tile tile) =>
        !tile.IsLocked() && tile.Piece is LinePiece or BombPiece or FlyAwayPiece or CrossPiece;

    protected virtual void Convert(IPlayGameController controller, Tile tile)
    {
        if (controller.CreateEntity(EntityIndex.NORMAL_PIECE) is not { } piece) return;

        if (piece is IColor colored) colored.Color = tile.GetColor();
        tile.SetEntity(piece, ignoreDestroyMission: true, ignoreEffect: true);
    }
}

namespace Dovudaz;

/// <summary>A colored piece that changes its color every turn. Counts as a normal piece of its current color.</summary>
public class ChameleonPiece(ColorIndex color) : ColoredPiece<ColorParameter>(EntityIndex.CHAMELEON_PIECE, new() { Color = color })
{
    public override bool IsValidMission(Tile? tile, Entity missionEntity) =>
        missionEntity is IColor mission && missionEntity.Index is EntityIndex.NORMAL_PIECE or EntityIndex.CHAMELEON_PIECE
        && this.HasColorOf(mission);
}

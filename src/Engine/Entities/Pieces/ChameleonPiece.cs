namespace Dovudaz;

/// <summary>Changes its colour every turn, and counts as a normal piece of the colour that it has.</summary>
public class ChameleonPiece(ColorIndex color) : ColoredPiece<ColorParameter>(EntityIndex.CHAMELEON_PIECE, new() { Color = color })
{
    public override bool IsValidMission(Tile? tile, Entity missionEntity) =>
        missionEntity is IColor mission && missionEntity.Index is EntityIndex.NORMAL_PIECE or EntityIndex.CHAMELEON_PIECE
        && this.HasColorOf(mission);
}

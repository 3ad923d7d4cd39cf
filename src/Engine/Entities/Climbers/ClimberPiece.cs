namespace Dovudaz;

/// <summary>A colored piece that climbs one tile after every move and leaves the board at the top.</summary>
public class ClimberPiece(ColorIndex color) : ColoredPiece<ColorParameter>(EntityIndex.CLIMBER_PIECE, new() { Color = color })
{
    public override bool IsValidMission(Tile? tile, Entity missionEntity) =>
        missionEntity is ClimberPiece mission && this.HasColorOf(mission);
}

/// <summary>Marks a tile on which normal pieces turn into climbers.</summary>
public class ClimberChanger(Direction direction) : EntityWithParameter<DirectionParameter>(EntityIndex.CLIMBER_CHANGER,
    Layer.CLIMBER_CHANGER, new() { Direction = direction }, EntityRules.CannotDestroy), IDirection
{
    public Direction Direction
    {
        get => Parameter.Direction;
        set => Parameter.Direction = value;
    }
}

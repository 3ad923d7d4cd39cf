namespace Dovudaz;

/// <summary>A panel on whose tile pieces rise instead of falling.</summary>
public class ReverseGravityPanel() : EntityWithParameter<ZeroParameter>(
    EntityIndex.REVERSE_GRAVITY_PANEL, Layer.PANEL, new(), EntityRules.CanMoveOnConveyor | EntityRules.AffectsFalling);

/// <summary>A colored piece that extends the region of reverse gravity when it is destroyed.</summary>
public class ReverseGravityFillPiece(ColorIndex color) : Piece<ColorParameter>(
    EntityIndex.REVERSE_GRAVITY_FILL_PIECE, new() { Color = color }, EntityRules.SpecialPiece | EntityRules.CanShuffle), IColor
{
    public ColorIndex Color
    {
        get => Parameter.Color;
        set => Parameter.Color = value;
    }

    public override ColorIndex GetColor() => Color;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        if (MatchState != MatchState.READY) return HitResult.NONE;

        Ability = new FillReverseGravityAbility();
        return new(Changed: true, Destroyed: true, PreventHit: false);
    }

    public override bool IsValidMission(Tile? tile, Entity missionEntity) =>
        missionEntity is ReverseGravityFillPiece mission && this.HasColorOf(mission);
}

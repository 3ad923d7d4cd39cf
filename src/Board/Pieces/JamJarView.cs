namespace Custom;

/// <summary>A jam jar. Its lid drops onto it when it is full.</summary>
public sealed class JamJarView : CustomEntityView
{
    private const int Lid = 4; // the part
    private const float SplashSeconds = 0.3f; // for which the last fruit hides it

    /// <summary>Designers see by the jam which color a jar is for.</summary>
    protected override Entity Shown => DrawMode is DrawMode.EDITOR or DrawMode.EDITOR_FOR_PLACEMENT && Entity is FillColorPiece jar ? jar.Filled() : Entity;

    public override Task OnHit(PlayGameView view, Tile tile, Entity entity, HitType hitType)
    {
        var lid = Body[Lid].Thing;
        var (place, angle) = (lid.Position, lid.Angle);
        var hit = base.OnHit(view, tile, entity, hitType);
        if (lid.Position != place)
        {
            lid.SlideTo(lid.Position, 0.4f).With(Ease.OutBounce).From(place).After(SplashSeconds);
            lid.TurnTo(lid.Angle, 0.15f).From(angle).After(SplashSeconds);
        }

        return hit;
    }
}

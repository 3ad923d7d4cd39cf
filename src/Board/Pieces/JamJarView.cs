namespace Custom;

/// <summary>Jam jar, with a lid that drops onto it when it is full.</summary>
public sealed class JamJarView : CustomEntityView
{
    private const int Lid = 4; // index of the lid among the pictures of the jar
    private const float SplashSeconds = 0.3f; // time for which the splash of the last fruit hides the lid

    /// <summary>In the editor jars are drawn full, so that designers see their color.</summary>
    protected override Entity Shown =>
        DrawMode is DrawMode.EDITOR or DrawMode.EDITOR_FOR_PLACEMENT && Entity is FillColorPiece jar ? jar.AlmostFilled() : Entity;

    public override Task OnHit(PlayGameView view, Tile tile, Entity entity, HitType hitType)
    {
        var lid = Body[Lid].Thing;
        var (oldPosition, oldAngle) = (lid.Position, lid.Angle);
        var hit = base.OnHit(view, tile, entity, hitType);
        if (lid.Position != oldPosition)
        {
            lid.SlideTo(lid.Position, 0.4f).With(Ease.OutBounce).From(oldPosition).After(SplashSeconds);
            lid.TurnTo(lid.Angle, 0.15f).From(oldAngle).After(SplashSeconds);
        }

        return hit;
    }
}

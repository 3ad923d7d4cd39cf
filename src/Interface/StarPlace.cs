namespace Custom;

/// <summary>Empty place for a star, and the star that drops into it when the player earns it.</summary>
internal sealed class StarPlace : Part
{
    private const float FallSeconds = 0.18f;

    private readonly Thing _star;

    public StarPlace(float size, Vector2 center, float angle) : base("Place", new Box(size, size, center.X, center.Y))
    {
        _star = new("Star", new Box(size, size), new Image("star_full"), new TrophyShineHandler { DelayTime = 2 });
        Thing.Angle = angle;
        Add(new Image("star_empty"));
        Add(_star);
    }

    public bool IsLit
    {
        set => _star.Active = value;
    }

    /// <summary>Drops the star into its place.</summary>
    public void Light(string sound)
    {
        (_star.Active, _star.Scale) = (true, new(2.6f));
        _star.ScaleTo(1, FallSeconds).With(Ease.InQuad).Then(() => Land(sound));
    }

    private void Land(string sound)
    {
        World.Sounds.Play(sound);
        EffectHandler.CreateEffect("StarLands", Thing);
        Thing.PunchScale(new(0.25f), 0.5f, swings: 3);
    }
}

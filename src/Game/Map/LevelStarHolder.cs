namespace Custom;

/// <summary>The stars below a level button. Those that the player has won are filled.</summary>
public sealed class LevelStarHolder : Part
{
    private const float Size = 40;

    private readonly Image[] _stars;

    /// <param name="places">Centers of the stars, from the lower left corner of the button.</param>
    public LevelStarHolder(IEnumerable<Vector2> places) : base("Stars", Box.Fill())
    {
        _stars = [.. places.Select(place => new Image { TakesTouches = false })];
        foreach (var (star, place) in _stars.Zip(places)) Add(new Thing("Star", Box.BottomLeft(Size, Size, place.X - Size / 2, place.Y - Size / 2), star));
    }

    public void InitLevelStarHolder(int level)
    {
        var won = StarCount.Get(level);
        for (var i = 0; i < _stars.Length; i++) _stars[i].Picture = World.Current.Pictures[i < won ? "star_small_full" : "star_small_empty"];
    }

    /// <summary>Makes the stars fly in one after another.</summary>
    public Task Appear(int level)
    {
        InitLevelStarHolder(level);
        var won = StarCount.Get(level);
        var flight = new Sequence();
        for (var i = 0; i < _stars.Length; i++)
        {
            var (star, sound) = (_stars[i], i < won ? $"star_get{i + 1}" : null);
            star.Tint = Color.Clear;
            flight.At(0.2f * i, star.FadeTo(1, 0.1f));
            flight.At(0.2f * i, star.Thing.ScaleTo(1, 0.3f).From(new(3)).With(Ease.InQuad).Then(() => Land(star.Thing, sound)));
        }
        return flight.Ended;
    }

    private void Land(Thing star, string? sound)
    {
        star.PunchScale(new(0.3f), 0.25f, swings: 2);
        if (sound is not null) World.Sounds.Play(sound);
    }
}

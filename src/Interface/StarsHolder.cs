namespace Custom;

/// <summary>The three stars of a level: those that are won, and the places of the others.</summary>
public sealed class StarsHolder : Part
{
    public const int StarsCount = LevelResult.MostStars;

    private const float BetweenStars = 0.35f; // seconds
    private const float SideSize = 0.76f; // beside the star in the middle

    private readonly StarPlace[] _stars;

    /// <param name="size">The size of the star in the middle, which hangs at this place.</param>
    /// <param name="side">The way from there to the right star.</param>
    public StarsHolder(float size, float x, float y, Vector2 side) : base("Stars", new Box(0, 0, x, y), new SortGroup())
    {
        _stars = [new(size * SideSize, side with { X = -side.X }, 12), new(size, Vector2.Zero, 0), new(size * SideSize, side, -12)];
        foreach (var star in _stars) Add(star.Thing);
    }

    /// <param name="starCount">0 to 3, from the left.</param>
    /// <param name="playAnimation">They fall into their places one after another. Ends when the last one lies there.</param>
    public async Task UpdateStars(int starCount, bool playAnimation = false)
    {
        for (var i = 0; i < _stars.Length; i++) _stars[i].IsLit = !playAnimation && i < starCount;
        for (var i = 0; playAnimation && i < starCount; i++)
        {
            _stars[i].Light($"star_get{i + 1}");
            await Wait.Seconds(BetweenStars, WhileLive);
        }
    }
}

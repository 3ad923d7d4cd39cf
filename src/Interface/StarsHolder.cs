namespace Custom;

/// <summary>The three stars of a level: earned stars and empty places.</summary>
public sealed class StarsHolder : Part
{
    public const int StarsCount = LevelResult.MaxStars;

    private const float BetweenStars = 0.35f; // seconds between two stars that drop into their places
    private const float SideSize = 0.76f; // size of the two outer stars, relative to the middle one

    private readonly StarPlace[] _stars;

    /// <param name="size">Size of the middle star. Its center is at <paramref name="x"/>, <paramref name="y"/>.</param>
    /// <param name="side">Distance from the middle star to the right one.</param>
    public StarsHolder(float size, float x, float y, Vector2 side) : base("Stars", new Box(0, 0, x, y), new SortGroup())
    {
        _stars = [new(size * SideSize, side with { X = -side.X }, 12), new(size, Vector2.Zero, 0), new(size * SideSize, side, -12)];
        foreach (var star in _stars) Add(star.Thing);
    }

    /// <param name="starCount">Number of earned stars, from 0 to 3.</param>
    /// <param name="playAnimation">Drops the stars into their places one after another. The task ends after the last one.</param>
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

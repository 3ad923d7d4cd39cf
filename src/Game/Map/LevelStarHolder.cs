namespace Custom;

/// <summary>The stars under a level button that the player has won there.</summary>
public sealed class LevelStarHolder : Part
{
    private readonly Image[] _stars;

    /// <param name="places">Their middles, from the lower left of the button.</param>
    public LevelStarHolder(IEnumerable<Vector2> places) : base("Stars", Box.Fill())
    {
        _stars = [.. places.Select(place => new Image("star_small_empty") { TakesTouches = false })];
        foreach (var (star, place) in _stars.Zip(places)) Add(new Thing("Star", Box.BottomLeft(40, 40, place.X - 20, place.Y - 20), star));
    }

    /// <summary>Won levels show how many of the three they have brought, others none.</summary>
    public void InitLevelStarHolder(int level)
    {
        Thing.Active = PlayerInfo.HasCleared(level);
        var won = Thing.Active ? StarCount.Get(level) : 0;
        for (var i = 0; i < _stars.Length; i++) _stars[i].Picture = World.Current.Pictures[i < won ? "star_small_full" : "star_small_empty"];
    }
}

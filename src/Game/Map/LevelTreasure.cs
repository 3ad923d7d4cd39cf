namespace Custom;

/// <summary>The chest or the key of a treasure hunt, at the level where it can be won.</summary>
public sealed class LevelTreasure : Part
{
    private const float Size = 84;
    private const float HopSeconds = 1.6f;

    private readonly Image _picture = new() { TakesTouches = false, Shape = ImageShape.Fitted };

    public LevelTreasure() : base("Treasure", Box.BottomRight(Size, Size, -44, -26)) =>
        Add(new Thing("Picture", Box.Fill(), _picture,
            new Idle((treasure, seconds) => treasure.Position = new(0, 7 * MathF.Abs(MathF.Sin(MathF.PI * seconds / HopSeconds))))));

    /// <param name="level">The level beside which the treasure is shown.</param>
    /// <param name="state">The last state of the hunt that the player has seen.</param>
    public void UpdateTreasureHunt(int level, TreasureHuntState state)
    {
        var picture = state switch
        {
            TreasureHuntState.REQUIRE_CHEST when level == TreasureHuntManager.ChestLevel => "treasure_chest_small",
            TreasureHuntState.REQUIRE_CHEST_KEY when level == TreasureHuntManager.ChestKeyLevel => "treasure_key",
            _ => null,
        };
        Thing.Active = picture is not null;
        if (picture is not null) _picture.Picture = World.Current.Pictures[picture];
    }

    public async Task Appear()
    {
        EffectHandler.CreateEffect("StarLands", Thing);
        await Thing.CustomEnlarge(0.5f);
    }

    /// <summary>Makes the treasure fly to the place where it is kept.</summary>
    /// <param name="place">Target in world coordinates.</param>
    public async Task FlyTo(Vector2 place)
    {
        var home = Thing.Position;
        await Thing.ScaleTo(1.5f, 0.25f).With(Ease.OutBack);
        _ = Thing.ScaleTo(0.8f, 0.5f);
        await Thing.SlideToWorld(place, 0.5f).With(Ease.InBack);
        (Thing.Active, Thing.Position, Thing.Scale) = (false, home, Vector2.One);
    }
}

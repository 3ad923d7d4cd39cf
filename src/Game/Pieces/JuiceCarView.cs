namespace Custom;

/// <summary>A car that fills with juice. When it is full, it jumps and drives off over all that lies before it.</summary>
public sealed class JuiceCarView : CustomEntityView
{
    /// <summary>Parts of the tank, filled one after another.</summary>
    public const int Gauges = 4;

    private const int Foam = Gauges + 1; // the part that follows them
    private const float TankFoot = -26;
    private const float TankHeight = 40;
    private const float JumpSeconds = 0.45f;

    private static readonly Color[] Foams =
        [Color.Parse("#FDA15D"), Color.Parse("#FFE670"), Color.Parse("#9AF541"), Color.Parse("#64DEFF"), Color.Parse("#F972FE"), Color.Parse("#FDB75D")];

    private float Filled => Entity is DirectionClearBlockerPiece { MaxDurability: > 0 } car ? 1 - (float)Math.Max(0, car.Durability) / car.MaxDurability : 0;

    public override Task OnCollectEntity(Tile startTile, Entity entity, Tile endTile, int displayDurability)
    {
        PlayEffect(LookWords.Fill("GetTankCar{Color}", Entity));
        Redraw();
        Jolt(new(0.06f));
        return Task.CompletedTask;
    }

    public async Task PlayJumpAnimation()
    {
        World.Sounds.Play("tankcar_drive");
        await Body.JumpTo(Body.Position, 24, JumpSeconds, jumps: 2);
    }

    /// <summary>Drives to the last tile that it clears.</summary>
    /// <param name="moveDurationPerTile">In seconds.</param>
    /// <param name="targetTileView">Where it stops; without one it stays.</param>
    /// <param name="maxDistance">Tiles to go.</param>
    public async Task PlayMoveAnimation(float moveDurationPerTile, TileView? targetTileView, int maxDistance)
    {
        if (targetTileView is null) return;
        ResetRenderers("GameFront", default);
        await Thing.SlideToWorld(targetTileView.Thing.WorldPosition, moveDurationPerTile * maxDistance).With(Ease.Linear).After(1.7f * moveDurationPerTile);
    }

    protected override void Redraw()
    {
        base.Redraw();
        Body.Angle = Entity is IDirection way && way.Direction.IsStraight() ? Places.AngleTo(way.Direction) - 90 : 0;
        var filled = Filled;
        for (var i = 0; i < Gauges; i++)
        {
            var share = Math.Clamp(filled - (float)i / Gauges, 0, 1f / Gauges);
            var gauge = Part(i + 1).Thing;
            gauge.Scale = new Vector2(1, share) * Picture.PerWorldUnit;
            gauge.Position = new(0, TankFoot + TankHeight * ((float)i / Gauges + share / 2));
        }

        var foam = Part(Foam);
        if (filled is 0 or 1) foam.Hide();
        foam.Thing.Position = new(0, TankFoot + TankHeight * filled);
        foam.Sprite.Tint = ShownColor.IsReal && ShownColor.Value < Foams.Length ? Foams[ShownColor.Value] : Foams[0];
    }
}

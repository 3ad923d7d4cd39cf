using System.Globalization;

namespace Custom;

/// <summary>Car that fills with juice and shows how many fruits it still needs. When it is full, it jumps and drives over everything in front of it.</summary>
public sealed class JuiceCarView : CustomEntityView
{
    /// <summary>Number of segments in the tank, which fill one after another.</summary>
    public const int GaugeCount = 4;

    private const int Foam = GaugeCount + 1; // index of the foam's picture, which follows those of the gauges
    private const float TankFoot = -26;
    private const float TankHeight = 40;
    private const float JumpSeconds = 0.45f;
    private const float StartTiles = 1.7f; // delay before the car departs, as a multiple of the time that it needs for a tile

    private static readonly Color[] Foams =
        [Color.Parse("#FDA15D"), Color.Parse("#FFE670"), Color.Parse("#9AF541"), Color.Parse("#64DEFF"), Color.Parse("#F972FE"), Color.Parse("#FDB75D")];

    private static readonly TextStyle[] Digits = [.. FruitColor.All.Select(color => new TextStyle("juice", Color.White, color.Deep))];

    private readonly Label _digits = new("", 34, Digits[0]) { Order = 1 };
    private readonly Thing _count;

    public JuiceCarView()
    {
        _count = new("Count", _digits) { Position = new(0, TankFoot + TankHeight / 2), Scale = new(Picture.PerWorldUnit) };
        Body.Thing.Add(_count);
    }

    private float Filled => Entity is DirectionClearBlockerPiece { MaxDurability: > 0 } car ? 1 - (float)Math.Max(0, car.Durability) / car.MaxDurability : 0;

    public override Task OnCollectEntity(Tile startTile, Entity entity, Tile endTile, int displayDurability)
    {
        World.Sounds.Play("tankcar_charge");
        PlayEffect(LookPlaceholders.Fill("GetTankCar{Color}", Entity));
        Redraw();
        Body.Jolt(0.06f, 0.06f);
        return Task.CompletedTask;
    }

    /// <summary>Jumps and drives to the last tile of its path. Reports each tile when the car reaches it.</summary>
    public async Task ClearWay(PlayGameView view, Tile start, IReadOnlyList<Tile> path, Action<Tile> onTileComplete)
    {
        World.Sounds.Play("tankcar_drive");
        await Body.Thing.JumpTo(Body.Thing.Position, 24, JumpSeconds, jumps: 2);
        if (path.Count == 0) return;

        var secondsPerTile = Tuning.LawnMowerMoveDurationPerTile; // "lawn mower" means this car
        var target = path.MaxBy(start.DistanceTo)!;
        ResetRenderers("GameFront", default);
        var drive = Thing.SlideToWorld(view.GetTileView(target)!.Thing.WorldPosition, secondsPerTile * start.DistanceTo(target)).With(Ease.Linear)
            .After(StartTiles * secondsPerTile);
        await Task.WhenAll([.. path.Select(Report), drive.Ended]);

        async Task Report(Tile tile)
        {
            await Wait.Seconds(secondsPerTile * (1 + start.DistanceTo(tile)), WhileLive);
            onTileComplete(tile);
        }
    }

    protected override void Redraw()
    {
        base.Redraw();
        Body.Thing.Angle = Entity is IDirection { Direction: var direction } && direction.IsStraight() ? Placements.AngleTo(direction) - 90 : 0;
        Count();
        if (Body.Count <= Foam) return; // a car that stands for any color is drawn as a single picture without a tank

        var filled = Filled;
        for (var i = 0; i < GaugeCount; i++)
        {
            var share = Math.Clamp(filled - (float)i / GaugeCount, 0, 1f / GaugeCount);
            var gauge = Body[i + 1].Thing;
            gauge.Scale = new Vector2(1, share) * Picture.PerWorldUnit;
            gauge.Position = new(0, TankFoot + TankHeight * ((float)i / GaugeCount + share / 2));
        }

        var foam = Body[Foam];
        if (filled is 0 or 1) foam.Hide();
        foam.Thing.Position = new(0, TankFoot + TankHeight * filled);
        foam.Sprite.Tint = ShownColor.IsReal && ShownColor.Value < Foams.Length ? Foams[ShownColor.Value] : Foams[0];
    }

    private void Count()
    {
        _count.Angle = -Body.Thing.Angle; // keeps the number upright when the car is rotated
        _digits.Clipping = Clipping;
        _digits.Style = Digits[Math.Clamp(ShownColor.Value, 0, Digits.Length - 1)];
        _digits.Text = DrawMode == DrawMode.GAME && Entity is DirectionClearBlockerPiece { Durability: > 0 } car
            ? car.Durability.ToString(CultureInfo.CurrentCulture)
            : "";
    }
}

using System.Globalization;

namespace Custom;

/// <summary>Boss whose picture shows its mood, with a badge for the number of hits left.</summary>
public sealed class BossView : CustomEntityView
{
    private const float MoodSeconds = 0.5f;
    private const float JumpHeight = 150;
    private const float JumpSeconds = 0.55f;
    private const int TilesOfPicture = 2; // width of the boss's picture in tiles, before it is scaled to the size of the boss

    private static readonly Vector2 Paw = new(-75, 66); // position of the raised paw, measured from the boss's center

    private readonly Sprite _badge = new() { Order = 2 };
    private readonly Label _hits = new("", 30, TextStyle.OnPictures) { Order = 3 };
    private readonly Sprite _shadow = new() { Order = -1 };
    private readonly Thing _corner;
    private readonly Thing _ground;
    private int _moodChanges; // counts changes of mood, so that an earlier one doesn't reset the picture of a later one

    public BossView()
    {
        _corner = new("Hits", _hits) { new Thing("Badge", _badge) };
        _corner.Scale = new(Picture.PerWorldUnit);
        _ground = new("Shadow", _shadow) { Scale = new(Picture.PerWorldUnit) };
        Body.Thing.Add(_corner);
    }

    private string Calm => Entity is BossPiece { IsAngry: true } ? "boss_angry" : "boss";

    private float Zoom => Entity is IRect rect ? (float)Math.Min(rect.Width, rect.Height) / TilesOfPicture : 1;

    public override Task OnHit(PlayGameView view, Tile tile, Entity entity, HitType hitType)
    {
        var hit = base.OnHit(view, tile, entity, hitType);
        ShowMood(entity is IDurability { Durability: > 0 } ? "boss_hit" : "boss_beaten", MoodSeconds).Forget();
        return hit;
    }

    /// <summary>Shows the boss throwing a bundle to the target, where the new piece then appears.</summary>
    public override Task? OnThrow(Vector2 target)
    {
        if (Board is not { } board) return null;
        ShowMood("boss_throw", MoodSeconds).Forget();
        var paw = board.CameraOffset.FromWorld(Body.Thing.PointToWorld(Paw * Zoom));
        return ViewFactory.GetFromPool<BossBundle>(BossBundle.Template, board.CameraOffset).Fly(paw, target);
    }

    /// <summary>Shows the boss jumping to its new tile. The view is already a child of that tile's view.</summary>
    public override async Task OnMoveEntity(Tile fromTile, Tile toTile)
    {
        ShowMood("boss_jump", JumpSeconds).Forget();
        if (Board is { } board && Entity is IRect rect)
            foreach (var tile in rect.GetTilesAt(board.Controller, toTile.X, toTile.Y))
                EffectHandler.CreateEffect("BossLanding", board.CameraOffset, board.GetTilePosition(tile));
        if (_ground.Parent is null) Thing.Add(_ground);
        _shadow.Picture = World.Pictures["boss_shadow"];
        _ground.Position = Body.Middle - new Vector2(0, 70);
        _ = Body.Thing.Run(0, 1, JumpSeconds, share => Body.Lift(4 * JumpHeight * share * (1 - share))).With(Ease.Linear);
        await Thing.SlideTo(Vector2.Zero, JumpSeconds).With(Ease.InOutQuad);
        _shadow.Picture = null;
        Land();
    }

    /// <summary>Plays the landing and shakes the board.</summary>
    public void Land()
    {
        World.Sounds.Play("block_fall");
        PlayEffect("BossLands", new(0, -60));
        Body.Squash(0.2f, 0.4f);
        BoardInPlay?.ShakeBoard();
    }

    protected override void Redraw()
    {
        base.Redraw();
        var isOnBoard = DrawMode is DrawMode.GAME or DrawMode.EDITOR;
        if (isOnBoard) (Body[0].Thing.Scale, Body[0].Sprite.Picture) = (new(Picture.PerWorldUnit * Zoom), World.Pictures[Calm]);
        var hits = Entity is IDurability { Durability: > 0 and var left } && isOnBoard ? left : 0;
        _badge.Picture = hits > 0 ? World.Pictures.Find("badge_red") : null;
        _hits.Text = hits > 0 ? hits.ToString(CultureInfo.CurrentCulture) : "";
        if (Entity is IRect rect && Board is { TileSize: var tile }) _corner.Position = new Vector2(rect.Width, -rect.Height) * tile / 2 + new Vector2(-6, 22);
    }

    private async Task ShowMood(string picture, float seconds)
    {
        var mood = ++_moodChanges;
        Body[0].Sprite.Picture = World.Pictures[picture];
        await Wait.Seconds(seconds, WhileLive);
        if (mood == _moodChanges && Entity is IDurability { Durability: > 0 }) Body[0].Sprite.Picture = World.Pictures[Calm];
    }
}

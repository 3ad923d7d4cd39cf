namespace Custom;

/// <summary>Frame around the visible tiles and around holes in the board.</summary>
public sealed class BoardBounds
{
    private const float OutsideShare = 11f / 14; // share of the frame's width that is outside the tiles, including the picture's transparent rim

    private static readonly Color Ground = Color.Parse("#1E2468").WithAlpha(0.8f); // background of the cells, in the same color as the picture board_sell

    // Two rectangles, in board units from the corner inwards. They fill the corner of a hole behind the frame's rounded corner.
    private static readonly Rect[] GroundInCorner = [new(0, 0, 18, 9), new(0, 9, 9, 9)];

    private static readonly (int Right, int Up, string Picture)[] Corners =
    [
        (-1, 1, "top_corner_left"), (-1, -1, "bottom_corner_left"), (1, 1, "top_corner_right"), (1, -1, "bottom_corner_right"),
    ];

    // Straight parts of the frame. Each runs from the middle of a tile's edge to the middle of the next tile's edge.
    private static readonly (Vector2 Edge, Vector2 Next, Vector2 Pivot, string Picture)[] Lines =
    [
        (new(0, 1), new(1, 0), new(0, 1 - OutsideShare), "top_center_scale"),
        (new(0, -1), new(1, 0), new(0, OutsideShare), "bottom_center_scale"),
        (new(-1, 0), new(0, -1), new(OutsideShare, 1), "middle_center_left_scale"),
        (new(1, 0), new(0, -1), new(1 - OutsideShare, 1), "middle_center_right_scale"),
    ];

    /// <summary>Parent of the frame's pictures. Its origin is the lower left corner of the board.</summary>
    public Thing Thing { get; } = new("Frame");

    public void Abandon()
    {
        Thing.Clear();
    }

    public void Redraw(GameView view)
    {
        Abandon();
        foreach (var tile in view.Controller.Tiles)
        {
            var isShown = IsShown(view, tile, 0, 0);
            foreach (var (right, up, picture) in Corners)
            {
                var (side, above, diagonal) = (IsShown(view, tile, right, 0), IsShown(view, tile, 0, up), IsShown(view, tile, right, up));
                var pivot = new Vector2(right < 0 ? 1 : 0, up < 0 ? 1 : 0);
                if (isShown && !side && !above && !diagonal) Put(view, tile, "out_" + picture, pivot, Vector2.Zero, Vector2.One);
                if (isShown || !side || !above) continue;
                Put(view, tile, "inner_" + picture, pivot, Vector2.Zero, Vector2.One);
                FillCorner(view, tile, new(right, up));
            }

            foreach (var (edge, next, pivot, picture) in Lines)
            {
                if (!isShown || !IsShown(view, tile, next) || IsShown(view, tile, edge) || IsShown(view, tile, edge + next)) continue;
                Put(view, tile, picture, pivot, edge / 2, Vector2.Max(Vector2.Abs(next) * view.TileSize, Vector2.One));
            }
        }
    }

    private static bool IsShown(GameView view, Tile tile, Vector2 step) => IsShown(view, tile, (int)step.X, (int)step.Y);

    private static bool IsShown(GameView view, Tile tile, int right, int up) =>
        tile.Controller.GetTile(tile.X + right, tile.Y + up) is { } other && view.Shows(other);

    // Fills a corner behind the frame with the color of the cells. If the frame's picture contained it, a light line would remain.
    private void FillCorner(GameView view, Tile tile, Vector2 side)
    {
        var ground = new Thing("Ground") { Position = view.GetTilePosition(tile) + side * view.TileSize / 2 };
        Thing.Add(ground);
        foreach (var (x, y, width, height) in GroundInCorner)
        {
            ground.Add(new Thing("Step", new Sprite(view.World.Pictures.Plain) { SortingLayer = "Game", Tint = Ground })
            {
                Position = -side * new Vector2(x + width / 2, y + height / 2),
                Scale = new Vector2(width, height) * Picture.PerWorldUnit,
            });
        }
    }

    private void Put(GameView view, Tile tile, string picture, Vector2 pivot, Vector2 offset, Vector2 stretch)
    {
        var drawn = view.World.Pictures["board_line_" + picture] with { Pivot = pivot };
        Thing.Add(new Thing(picture, new Sprite(drawn) { SortingLayer = "Game", Order = 1 })
        {
            Position = view.GetTilePosition(tile) + offset * view.TileSize,
            Scale = stretch * Picture.PerWorldUnit,
        });
    }
}

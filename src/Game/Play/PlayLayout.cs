namespace Custom;

/// <summary>
/// Positions of everything on the play page. In portrait windows the displays are above and below the board; in wide ones they are
/// on both sides, and the board is as tall as the window. No other class needs to know which of the two it is.
/// </summary>
public sealed record PlayLayout
{
    private const float MinWideRatio = 5f / 4; // width / height of the window from which the displays are beside the board
    private const float RatioTolerance = 0.01f; // accepts slightly smaller ratios, because windows have whole pixels
    private const float BoardWidth = 1210; // largest width of a board, with its frame
    private const float MinSide = 412; // minimum width of the side with the goals
    private const float MinBoosterSide = 250; // minimum width of the side with the boosters
    private const float MaxSide = 530; // maximum width of a side, which keeps the displays close to the board
    private const float SideUnits = 425; // width of a side at scale 1
    private const float Margin = 14;
    private const string BoardAtlas = "board"; // name of the atlas with all pictures of the board
    private const float MaxBoardScale = 1.7f;
    private const float MaxScale = MaxSide / SideUnits;
    private const float HelpWidth = 400; // width of the help for a booster; narrow, so that its text is large even in small windows
    private const float HelpHeight = 290;
    private const float BubbleWidth = 478;
    private const float FooterWidth = 300;
    private const float SettingsScale = 0.8f;

    private PlayLayout()
    {
    }

    public static PlayLayout Portrait { get; } = new()
    {
        Top = new(0, 0),
        Moves = new(-274, 487, 0.94f),
        Bottom = new(0, 0),
        Boosters = new(-270, -507),
        NextBooster = new(138, 0),
        Settings = new(282, -505),
        DirectionToBoosters = Direction.DOWN,
        Mascot = new(259, 388, 0.58f),
        Help = new(new(0, 512), new(716, 258), Picture: new(-240, 4), Name: new(82, 50, 440, 60), Text: new(82, -28, 440, 100)),
        Board = new(Top: 370, Middle: new(0, -4), float.PositiveInfinity, Height: 784, MaxScale: 1),
        Text = new(0, 178),
        Footer = new(0, 0),
    };

    /// <summary>Place of the goals, the score and the move counter.</summary>
    public required Spot Top { get; init; }

    /// <summary>Place of the move counter, relative to <see cref="Top"/>.</summary>
    public required Spot Moves { get; init; }

    /// <summary>Place of the boosters and the settings button.</summary>
    public required Spot Bottom { get; init; }

    /// <summary>Place of the first booster, relative to <see cref="Bottom"/>.</summary>
    public required Spot Boosters { get; init; }

    /// <summary>Distance from one booster to the next.</summary>
    public required Vector2 NextBooster { get; init; }

    /// <summary>Place of the settings button, relative to <see cref="Bottom"/>.</summary>
    public required Spot Settings { get; init; }

    /// <summary>Direction from the board to the boosters, for keyboard control.</summary>
    public required Direction DirectionToBoosters { get; init; }

    /// <summary>Position of the mascot's feet.</summary>
    public required Spot Mascot { get; init; }

    /// <summary>Place of the help for the selected booster. It covers the goals.</summary>
    public required HelpPanel Help { get; init; }

    public required BoardSpace Board { get; init; }

    /// <summary>Position of praise and other short messages, in the upper part of the board.</summary>
    public required Vector2 Text { get; init; }

    /// <summary>Place of the mascot's speech bubble in tutorials. If null, the text box over the board has a mascot of its own.</summary>
    public Spot? SpeechBubble { get; init; }

    /// <summary>Place for things at the bottom of the screen. They must not cover the board.</summary>
    public required Spot Footer { get; init; }

    /// <param name="screen">Size of the screen in world units.</param>
    public static PlayLayout Of(Vector2 screen) => IsWide(screen) ? Wide(screen * Picture.PerWorldUnit) : Portrait;

    /// <summary>Returns the maximum scale at which pictures of an atlas are shown. 1 is the size at which they were drawn.</summary>
    /// <param name="screen">Size of the screen in world units.</param>
    public static float GetMaxScale(Vector2 screen, string atlas) => !IsWide(screen) ? 1 : atlas == BoardAtlas ? MaxBoardScale : MaxScale;

    private static bool IsWide(Vector2 screen) => screen.X >= (MinWideRatio - RatioTolerance) * screen.Y;

    private static PlayLayout Wide(Vector2 screen)
    {
        var side = Math.Clamp((screen.X - BoardWidth) / 2, MinSide, MaxSide);
        var width = Math.Min(screen.X, BoardWidth + 2 * MaxSide);
        var boosterSide = Math.Clamp(width - side - BoardWidth, MinBoosterSide, side);
        var (left, board, right) = ((side - width) / 2, (side - boosterSide) / 2, (width - boosterSide) / 2); // horizontal center of each column
        var (edge, scale, bubble) = (screen.Y / 2, side / SideUnits, (side - Margin) / BubbleWidth);
        var help = (side - Margin) / HelpWidth;
        var footer = Math.Min(scale, boosterSide / FooterWidth);
        return new()
        {
            Top = new(left + 6 * scale, edge - 10 - 640 * scale, scale),
            Moves = new(-6, 281, 1.18f),
            Bottom = new(right, 0, scale),
            Boosters = new(0, edge / scale - 80),
            NextBooster = new(0, -149),
            Settings = new(0, 58 - edge / scale, SettingsScale), // the opened settings stay below the boosters
            DirectionToBoosters = Direction.RIGHT,
            Mascot = new(left - 20 * scale, -edge + 60, scale),
            Help = new(
                new(left, edge - 12 - HelpHeight / 2 * help, help), new(HelpWidth, HelpHeight),
                Picture: new(-124, 62, 0.8f), Name: new(54, 62, 228, 60), Text: new(0, -58, 344, 130)),
            Board = new(Top: edge - 36, Middle: new(board, 0), width - side - boosterSide - 44, Height: 2 * edge - 72, MaxBoardScale),
            Text = new(board, 285),
            SpeechBubble = new(left, 367 * scale - edge + 130 * bubble, bubble), // the tail of the bubble points to the mascot's head
            Footer = new(right, 604 * footer - 306 * scale, footer), // the footer is between boosters and settings
        };
    }
}

/// <summary>Position and scale of a thing.</summary>
/// <param name="X">Distance from the center of the parent, in units of the interface.</param>
/// <param name="Y">Distance upwards from the center of the parent.</param>
/// <param name="Scale">1 is the size at which it was drawn.</param>
public readonly record struct Spot(float X, float Y, float Scale = 1)
{
    public Vector2 Place => new(X, Y);

    public void Put(Thing thing) => (thing.Position, thing.Scale) = (Place, new(Scale));

    /// <summary>Places a thing that uses world units.</summary>
    public void PutInWorld(Thing thing) => (thing.Position, thing.Scale) = (Place / Picture.PerWorldUnit, new(Scale));

    /// <summary>Converts a point of the placed thing to the parent's coordinates.</summary>
    public Vector2 PointAt(Vector2 point) => Place + Scale * point;
}

/// <summary>Layout of the panel with the help for a booster.</summary>
/// <param name="Place">Center of the panel.</param>
/// <param name="Picture">Picture of the booster, relative to the center of the panel.</param>
/// <param name="Name">Name of the booster, relative to the center of the panel.</param>
/// <param name="Text">Description of the booster.</param>
public readonly record struct HelpPanel(Spot Place, Vector2 Size, Spot Picture, TextSpace Name, TextSpace Text);

/// <summary>Area for a text.</summary>
/// <param name="X">Center of the area, relative to the center of the parent.</param>
/// <param name="Y">Distance upwards from the center of the parent.</param>
public readonly record struct TextSpace(float X, float Y, float Width, float Height)
{
    public void Put(Thing text) => (text.Position, text.Box!.Size) = (new(X, Y), new(Width, Height));
}

/// <summary>Area for boards, relative to the center of the screen, in units of the interface.</summary>
/// <param name="Top">Upper limit.</param>
/// <param name="Middle">Center of the board. A board that would extend above <paramref name="Top"/> is moved down.</param>
/// <param name="Width">Maximum width.</param>
/// <param name="Height">Maximum height.</param>
/// <param name="MaxScale">Maximum scale, used for small boards.</param>
public readonly record struct BoardSpace(float Top, Vector2 Middle, float Width, float Height, float MaxScale)
{
    /// <param name="size">Size of the board at scale 1.</param>
    public Spot Fit(Vector2 size)
    {
        var scale = Math.Min(MaxScale, Math.Min(Width / size.X, Height / size.Y));
        return new(Middle.X, Math.Min(Middle.Y, Top - scale * size.Y / 2), scale);
    }
}

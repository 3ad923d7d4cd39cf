namespace Custom;

/// <summary>
/// Where everything stands in play: above and below the board in upright windows, and beside it in wide ones, where the board is as
/// high as the window. Nothing else knows that there are two ways.
/// </summary>
public sealed record PlayLayout
{
    private const float LeastWide = 5f / 4; // beside the height
    private const float Rounding = 0.01f; // windows have whole pixels
    private const float BoardWidth = 1210; // of the widest one at its largest, with its frame
    private const float LeastSide = 412; // room for the goals
    private const float LeastToolSide = 250; // they need less
    private const float MostSide = 530; // all stays close to the board
    private const float SideUnits = 425; // for which both sides are drawn
    private const float Margin = 14;
    private const string BoardAtlas = "board"; // in which all that lies on boards is drawn
    private const float MostCloseness = 1.7f; // of a board
    private const float UsualCloseness = MostSide / SideUnits;
    private const float HelpWidth = 400; // narrow: its letters are large, also in small windows
    private const float HelpHeight = 290;
    private const float WordsWidth = 478;
    private const float FootWidth = 300;
    private const float SettingsScale = 0.8f;

    private PlayLayout()
    {
    }

    public static PlayLayout Upright { get; } = new()
    {
        Top = new(0, 0),
        Moves = new(-274, 487, 0.94f),
        Bottom = new(0, 0),
        Boosters = new(-270, -507),
        NextBooster = new(138, 0),
        Settings = new(282, -505),
        WayToTools = Direction.DOWN,
        Mascot = new(259, 388, 0.58f),
        Help = new(new(0, 512), new(716, 258), Picture: new(-240, 4), Name: new(82, 50, 440, 60), Words: new(82, -28, 440, 100)),
        Board = new(Top: 370, Middle: new(0, -4), float.PositiveInfinity, Height: 784, MostScale: 1),
        Text = new(0, 178),
        Foot = new(0, 0),
    };

    /// <summary>The goals with all that tells how the level stands.</summary>
    public required Spot Top { get; init; }

    /// <summary>The counter, on <see cref="Top"/>.</summary>
    public required Spot Moves { get; init; }

    /// <summary>The tools and the settings.</summary>
    public required Spot Bottom { get; init; }

    /// <summary>The first one, on <see cref="Bottom"/>.</summary>
    public required Spot Boosters { get; init; }

    /// <summary>The way from one booster to the next.</summary>
    public required Vector2 NextBooster { get; init; }

    /// <summary>It stands on <see cref="Bottom"/>.</summary>
    public required Spot Settings { get; init; }

    /// <summary>The way from the board to the tools.</summary>
    public required Direction WayToTools { get; init; }

    /// <summary>Its feet.</summary>
    public required Spot Mascot { get; init; }

    /// <summary>What is told about a chosen booster: over the goals.</summary>
    public required HelpPanel Help { get; init; }

    public required BoardRoom Board { get; init; }

    /// <summary>A word of praise, in the upper part of the board.</summary>
    public required Vector2 Text { get; init; }

    /// <summary>What the mascot says in lessons. If null, another one says it over the board.</summary>
    public Spot? Words { get; init; }

    /// <summary>A screen with something at its lower edge, so that this hides no fruit.</summary>
    public required Spot Foot { get; init; }

    /// <param name="screen">What is seen of the world.</param>
    public static PlayLayout Of(Vector2 screen) => IsWide(screen) ? Wide(screen * Picture.PerWorldUnit) : Upright;

    /// <summary>How much larger than they are drawn the pictures of an atlas may be shown.</summary>
    /// <param name="screen">What is seen of the world.</param>
    /// <param name="atlas">Its name.</param>
    public static float ClosenessIn(Vector2 screen, string atlas) => !IsWide(screen) ? 1 : atlas == BoardAtlas ? MostCloseness : UsualCloseness;

    private static bool IsWide(Vector2 screen) => screen.X >= (LeastWide - Rounding) * screen.Y;

    private static PlayLayout Wide(Vector2 screen)
    {
        var side = Math.Clamp((screen.X - BoardWidth) / 2, LeastSide, MostSide);
        var width = Math.Min(screen.X, BoardWidth + 2 * MostSide);
        var toolSide = Math.Clamp(width - side - BoardWidth, LeastToolSide, side);
        var (left, board, right) = ((side - width) / 2, (side - toolSide) / 2, (width - toolSide) / 2); // the middle of each
        var (edge, scale, words) = (screen.Y / 2, side / SideUnits, (side - Margin) / WordsWidth);
        var help = (side - Margin) / HelpWidth;
        var foot = Math.Min(scale, toolSide / FootWidth);
        return new()
        {
            Top = new(left + 6 * scale, edge - 10 - 640 * scale, scale),
            Moves = new(-6, 281, 1.18f),
            Bottom = new(right, 0, scale),
            Boosters = new(0, edge / scale - 80),
            NextBooster = new(0, -149),
            Settings = new(0, 58 - edge / scale, SettingsScale), // open, they end below the tools
            WayToTools = Direction.RIGHT,
            Mascot = new(left - 20 * scale, -edge + 60, scale),
            Help = new(
                new(left, edge - 12 - HelpHeight / 2 * help, help), new(HelpWidth, HelpHeight),
                Picture: new(-122, 62), Name: new(56, 70, 240, 60), Words: new(0, -58, 344, 130)),
            Board = new(Top: edge - 36, Middle: new(board, 0), width - side - toolSide - 44, Height: 2 * edge - 72, MostCloseness),
            Text = new(board, 285),
            Words = new(left, 367 * scale - edge + 130 * words, words), // its tail is at the mascot's head
            Foot = new(right, 604 * foot - 306 * scale, foot), // between tools and settings
        };
    }
}

/// <summary>A place for a thing, and its size there.</summary>
/// <param name="X">From the middle of whatever it stands on, in units of the interface.</param>
/// <param name="Y">Upwards.</param>
/// <param name="Scale">Beside that for which it is drawn.</param>
public readonly record struct Spot(float X, float Y, float Scale = 1)
{
    public Vector2 Place => new(X, Y);

    public void Put(Thing thing) => (thing.Position, thing.Scale) = (Place, new(Scale));

    /// <summary>Puts there what stands in the world itself.</summary>
    public void PutInWorld(Thing thing) => (thing.Position, thing.Scale) = (Place / Picture.PerWorldUnit, new(Scale));

    /// <summary>A point of what stands here.</summary>
    public Vector2 PointAt(Vector2 point) => Place + Scale * point;
}

/// <summary>A panel that tells about a booster.</summary>
/// <param name="Place">The place of its middle.</param>
/// <param name="Size">The size of the panel.</param>
/// <param name="Picture">Where the booster is, from the middle of the panel.</param>
/// <param name="Name">Stands on the panel, like the picture.</param>
/// <param name="Words">What it does.</param>
public readonly record struct HelpPanel(Spot Place, Vector2 Size, Vector2 Picture, TextRoom Name, TextRoom Words);

/// <summary>Room for a text.</summary>
/// <param name="X">Where its middle is, from that of whatever it stands on.</param>
/// <param name="Y">Upwards.</param>
public readonly record struct TextRoom(float X, float Y, float Width, float Height)
{
    public void Put(Thing text) => (text.Position, text.Box!.Size) = (new(X, Y), new(Width, Height));
}

/// <summary>Where boards stand, from the middle of the screen in units of the interface.</summary>
/// <param name="Top">No board goes higher.</param>
/// <param name="Middle">The middle of boards that leave room above.</param>
/// <param name="Width">At most.</param>
/// <param name="Height">At most.</param>
/// <param name="MostScale">The scale of small boards.</param>
public readonly record struct BoardRoom(float Top, Vector2 Middle, float Width, float Height, float MostScale)
{
    /// <param name="size">The size of the board as it is drawn.</param>
    public Spot Fit(Vector2 size)
    {
        var scale = Math.Min(MostScale, Math.Min(Width / size.X, Height / size.Y));
        return new(Middle.X, Math.Min(Middle.Y, Top - scale * size.Y / 2), scale);
    }
}

namespace Custom;

/// <summary>The picture of the splash screen, with moving trees and characters. Some seasons replace its pictures.</summary>
public sealed class SplashPicture : Part
{
    private const float ForegroundScale = 1.1f;

    private static readonly Vector2 Corner = new(-Canvas.Width / 2, -Canvas.Height / 2);

    private readonly Thing _land = new("Land");

    public SplashPicture() : base("SplashPicture", Box.Fill())
    {
        var land = SeasonalPictures.Of("splash");
        Add(_land);
        for (var i = -2; i <= 2; i++) // mirrored copies side by side, so that the edges match
            _land.Add(new Thing("Land", new Image(land)) { Position = new(i * Canvas.Width, 0), Scale = new(i % 2 == 0 ? 1 : -1, 1) });
        if (land.MarkedPoints is not [var logo, _, var mascot, var hedgehog, var bird, var appleTree, var orangeTree, var cherryTree]) return;
        Add(
            Sway(Stand("splash_tree_3", cherryTree), 2.5f, 1.7f),
            Breathe(Stand("mascot_wave", mascot, ForegroundScale)),
            Hop(Stand("companion_hedgehog", hedgehog), delay: 0.6f),
            Hop(Stand("companion_bird", bird), delay: 1.5f),
            Sway(Stand("splash_tree_1", appleTree, ForegroundScale), 1.4f, 2.3f),
            Sway(Stand("splash_tree_2", orangeTree, ForegroundScale), -1.2f, 2.6f),
            Breathe(new("Logo", new Image("logo")) { Position = Corner + logo, Scale = new(1.13f) }));
    }

    /// <summary>Enlarges the landscape to fill tall windows.</summary>
    protected override void OnUpdate() => _land.Scale = new(Math.Max(1, World.Screen.Y * Picture.PerWorldUnit / Canvas.Height));

    /// <summary>Places a picture so that its marked foot stands on the given point.</summary>
    private static Thing Stand(string name, Vector2 place, float zoom = 1)
    {
        var picture = SeasonalPictures.Of(name);
        var foot = picture.MarkedPoints.Count > 0 ? picture.MarkedPoints[0] : new(picture.Size.X / 2, 0);
        return new(name, new Box(picture.Size.X, picture.Size.Y) { Pivot = foot / picture.Size }, new Image(picture))
        {
            Position = Corner + place,
            Scale = new(zoom),
        };
    }

    private static Thing Sway(Thing tree, float angle, float seconds)
    {
        tree.Angle = -angle;
        tree.TurnTo(angle, seconds).With(Ease.InOutSine).Repeat(-1, back: true);
        return tree;
    }

    private static Thing Breathe(Thing thing)
    {
        thing.ScaleTo(thing.Scale * new Vector2(0.99f, 1.02f), 0.9f).With(Ease.InOutSine).Repeat(-1, back: true);
        return thing;
    }

    private static Thing Hop(Thing character, float delay)
    {
        new Sequence()
            .Pause(delay)
            .Add(character.JumpTo(character.Position, 26, 0.36f))
            .Add(character.PunchScale(new(0.06f, -0.08f), 0.4f, swings: 3))
            .Pause(1.9f - delay)
            .Repeat(-1);
        return character;
    }
}

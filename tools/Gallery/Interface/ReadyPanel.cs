/*
 * Builds the popup as one nested tree of things, in which indentation mirrors the layout on the
 * screen. Show is the way in: it adds a map, a night tint, the mascot and then the panel to the
 * canvas. The helpers for stars, goals and boosters return finished subtrees, which the
 * constructor places into rows. State lives in the tree itself, as whether a booster is chosen is
 * read from its check mark. The close and play buttons share one handler, which plays an animation
 * and leaves the panel on the canvas.
 */
using Coppermere.Stage;

namespace Coppermere.Gallery.Interface;

/// <summary>The panel before a level: an example of how a popup is written.</summary>
internal sealed class ReadyPanel
{
    private static readonly Color Night = Color.Parse("#1F1447A8");
    private static readonly TextStyle Brown = new("brown", Color.Parse("#5B3220"));
    private static readonly TextStyle OnBrown = new("on brown", Color.White, Color.Parse("#5B3220"));
    private static readonly TextStyle OnBlue = new("on blue", Color.White, Color.Parse("#125A94"));
    private static readonly TextStyle OnGreen = new("on green", Color.White, Color.Parse("#1B6E2A"));

    private readonly Thing _panel;

    /// <summary>
    /// Close is handed over as a method here and not called. It reads _panel at a click, when the
    /// assignment of the finished tree is done.
    /// </summary>
    private ReadyPanel() =>
        _panel = new("panel", new Box(632, 824, y: -33), new Image("panel"))
        {
            new Thing("title", Box.Top(692, 116, y: -55), new Image("ribbon_title_normal"))
            {
                new Thing("text", Box.Fill(0, 8, 0, 0), new Label("Level 24", 65, OnBlue)),
            },
            new Thing("close", Box.TopRight(78, 82, -15, -64), new Image("button_red_round"), new Button(Close)),
            new Thing("stars", Box.Top(460, 130, y: 52), new Row(gap: 12) { Align = Align.Bottom })
            {
                // The outer stars mirror each other with angles of 10 and -10, and the larger one
                // stands upright between them. The row aligns them at the bottom, so the
                // difference in size shows at the top.
                Star(104, 10), Star(128, 0), Star(104, -10),
            },
            new Thing("goals", Box.Top(552, 194, y: 209), new Image("panel_inner"))
            {
                new Thing("title", Box.Top(500, 40, y: 10), new Label("Collect", 36, Brown)),
                new Thing("list", Box.Bottom(552, 116, y: 26), new Row(gap: 58))
                {
                    Goal("obstacle_snow_03", 12), Goal("img_layer2", 18), Goal("sinker1", 3),
                },
            },
            new Thing("boosters", Box.Top(552, 214, y: 423), new Image("panel_inner"))
            {
                new Thing("title", Box.Top(500, 40, y: 10), new Label("Start with", 36, Brown)),
                new Thing("list", Box.Bottom(552, 132, y: 26), new Row(gap: 42))
                {
                    Booster("booster_bomb", 3), Booster("booster_line", 1), Booster("booster_rainbow", 0),
                },
            },
            new Thing("play", Box.Bottom(340, 125, y: 26), new Image("button_green"), new Button(Close))
            {
                new Thing("text", Box.Fill(0, 16, 0, 0), new Label("Play", 72, OnGreen)),
            },
        };

    /// <summary>
    /// The order of these calls is the order of the layers: the tint has to come after the map to
    /// darken it, and before the mascot and the panel to leave them bright.
    /// </summary>
    public static void Show(Thing canvas)
    {
        canvas.Add(new Thing("map", Box.Fill(), new Image("bg_village")));
        canvas.Add(new Thing("night", Box.Fill(), new Image(canvas.World.Pictures.Plain) { Tint = Night }));
        canvas.Add(new Thing("mascot", new Box(214, 257, -184, 436), new Image("mascot")));
        canvas.Add(new ReadyPanel()._panel);
    }

    /// <summary>
    /// Shrinks the panel to nothing in 0.2 seconds, and only then grows it back in 0.3. Ending at
    /// scale 1 keeps the buttons usable for another try.
    /// </summary>
    private void Close() =>
        _panel.ScaleTo(0, 0.2f).With(Ease.InBack).Then(() => _panel.ScaleTo(1, 0.3f).With(Ease.OutBack));

    private static Thing Star(float size, float angle) =>
        new("star", new Box(size, size), new Image("star_empty")) { Angle = angle };

    /// <summary>
    /// The count is aligned to the right in its corner, so a second digit extends to the left, into
    /// the slot.
    /// </summary>
    private static Thing Goal(string picture, int count) =>
        new("goal", new Box(112, 116), new Image("slot"))
        {
            new Thing("picture", new Box(80, 88, y: 3), new Image(picture) { Shape = ImageShape.Whole }),
            new Thing("count", Box.BottomRight(100, 50, -5, -9), new Label($"{count}", 50, OnBrown) { Align = Align.Right }),
        };

    /// <summary>
    /// The slot image and the check mark are locals because Choose has to reach them after the tree
    /// is built. A count of 3 gives a badge, while 0 gives a plus sign in its place.
    /// </summary>
    private static Thing Booster(string picture, int count)
    {
        var slot = new Image("slot");
        var check = new Thing("check", Box.TopRight(50, 50, -9, -1), new Image("check")) { Active = false };
        return new("booster", new Box(128, 132), slot, new Button(Choose))
        {
            new Thing("picture", new Box(90, 90, y: 3), new Image(picture)),
            count > 0 ? Badge(count) : new Thing("more", Box.BottomRight(48, 48, -8, -4), new Image("plus")),
            check,
        };

        // Flips the check mark first and derives the picture from the new state. The first click
        // thus gives "slot_on" and the second one "slot", which is also the picture at the start,
        // when the mark is inactive.
        void Choose()
        {
            check.Active = !check.Active;
            slot.Picture = slot.World.Pictures[check.Active ? "slot_on" : "slot"];
        }
    }

    private static Thing Badge(int count) =>
        new("count", Box.BottomRight(44, 46, -6, -3), new Image("badge_red"))
        {
            new Thing("text", new Label($"{count}", 28)),
        };
}

/*
 * Shows the building blocks of the interface without a running game: buttons, gauges, fields,
 * pages and stretched pictures. Each exhibit gets an empty canvas from Exhibit.OnCanvas, and its
 * method adds things to it in interface units. Where a component animates, the method starts the
 * movement and returns at once, and the exhibit's seconds decide which moment the screenshot
 * catches.
 */
using Coppermere.Player;
using Coppermere.Stage;
using Custom;
using Utility;

namespace Coppermere.Gallery.Interface;

internal static class InterfaceExhibits
{
    /// <summary>
    /// Built once, unlike the lists that are properties. This works because the entries hold no
    /// things, just methods that create them anew for the canvas of each showing.
    /// </summary>
    public static readonly Exhibit[] All =
    [
        Exhibit.OnCanvas("interface/buttons", "normal, pressed and disabled buttons", ShowButtons),
        Exhibit.OnCanvas("interface/blocks", "components of popups: titles, stars, gauges, a countdown, a bubble", ShowBlocks, seconds: 1.6f),
        Exhibit.OnCanvas("interface/blocks/fields", "text fields, sliders, check boxes and lists, in the style for players",
            canvas => ShowFields(canvas, WidgetStyle.Game, 300, 84)),
        Exhibit.OnCanvas("interface/blocks/fields/editor", "text fields, sliders, check boxes and lists, in the style of the level editor",
            canvas => ShowFields(canvas, WidgetStyle.Compact, 200, 38)),
        Exhibit.OnCanvas("interface/shapes", "stretched pictures, whose borders keep their width", ShowShapes),
        Exhibit.OnCanvas("interface/pages", "pages of different widths, scrolled to the second one", ShowPages, seconds: 1.4f),
        Exhibit.OnCanvas("interface/message", "a message that disappears automatically", _ => MessageBoxAnim.Show("Your lives are full")),
    ];

    private static void ShowButtons(Thing canvas)
    {
        // Two columns, each 340 wide and 170 off the center, so that they touch in the middle:
        // usable buttons on the left, disabled ones on the right.
        foreach (var (x, isUsable) in new[] { (-170, true), (170, false) })
        {
            canvas.Add(new Thing("column", new Box(340, 1000, x), new Column(gap: 40))
            {
                Button("button_green", 300, 110, "Play", GameText.OnGreen),
                Button("button_blue", 300, 110, "Play", GameText.OnBlue),
                Button("button_blue", 220, 70, "Play", GameText.OnBlue),
                Button("slot", 128, 132),
                Button("button_blue_round", 76, 80),
                Button("button_red_round", 76, 80),
            });

            // Takes isUsable from the current column. The letters are 60 percent of the button's
            // height, so 66 for a height of 110 and 42 for 70; a button without text gets an empty
            // label.
            Thing Button(string picture, float width, float height, string text = "", TextStyle? style = null) =>
                new(picture, new Box(width, height), new Image(picture), new Button { IsUsable = isUsable })
                {
                    new Thing("text", Box.Fill(0, height / 8, 0, 0), new Label(text, height * 0.6f, style)),
                };
        }
    }

    private static void ShowBlocks(Thing canvas)
    {
        GameParts.Register(canvas.World);
        var numbers = new GaugeWithText(new(440, 46, 0, -20));
        var timer = new TimerHolder(new(300, 50, 0, -80), 34, GameText.OnCream);
        var stars = new StarsHolder(size: 116, 0, 130, side: new(130, -15));
        // The tag "<sprite=0>" stands for the first entry of Pictures, here the coin, so the text
        // and this list have to match.
        var button = new TextButton(ButtonStyle.Green, "+5 moves  <sprite=0> 70", new(380, 104, 0, -190), () => { })
        {
            Pictures = [canvas.World.Pictures["coin"]],
        };
        // The close action shows a bubble instead of closing, so the panel stays in view after a
        // click.
        var panel = new Panel(new(630, 620, 0, 200), stars.Thing, numbers.Thing, timer.Thing, button.Thing)
        {
            CloseAction = () => TextBubble.Show("Closed until tomorrow", new(0, -130), stars.Thing),
        };
        panel.Show("A long title 1234", ThemeHelper.Themes[Difficulty.HARD]);
        canvas.Add(panel);
        // Four buttons of 160 and three gaps of 8 need 664 of the 700 units; a fifth would not
        // fit.
        var row = new Thing("row", new Box(700, 80, 0, -240), new Row(gap: 8));
        foreach (var style in new[] { ButtonStyle.Green, ButtonStyle.Blue, ButtonStyle.Orange, ButtonStyle.Red })
            row.Add(new TextButton(style.Small, "Claim", new(160, 64), () => { }));
        canvas.Add(row);

        // Not awaited, so the stars move while the parts below are being set up.
        stars.UpdateStars(2, playAnimation: true).Forget();
        // Sets 3 of 13 without animation, so that the next call visibly moves the gauge from there
        // to 9 of 13.
        numbers.UpdateGauge(3, 13, instant: true);
        numbers.UpdateGauge(9, 13);
        // The timer has to exist under the same key before the holder refers to it. 125 minutes
        // give a countdown that starts at 2 hours and 5 minutes.
        LocalTimerManager.SetTimer("gallery", DateTimeWrapper.NowUtc.AddMinutes(125));
        timer.SetTimer("gallery");
        TextBubble.Show("Opens at level 24", new(180, -130), canvas);

        var gauges = new Thing("gauges", new Box(440, 260, 0, -450), new Column(gap: 34));
        // A nearly empty, a partly filled and a full gauge. The small share shows whether the
        // rounded picture still looks right when there is hardly room for it.
        foreach (var share in new[] { 0.02f, 0.6f, 1 })
        {
            var gauge = new GaugeHandler(new(440, 40), "star_full");
            gauges.Add(gauge);
            gauge.UpdateGauge(share);
        }
        canvas.Add(gauges);
    }

    private static void ShowPages(Thing canvas)
    {
        var pages = new ScrollPage { ContentSize = ScrollPage.CONTENT_SIZE.LOCAL, PageGap = 20 };
        var list = new Thing("Pages", new Box(560, 500), new TouchArea(), pages);
        // Three different widths, the first as wide as the list itself, to check that scrolling
        // stops at the right place when pages are not equal.
        foreach (var (width, picture) in new[] { (560, "bundle_1"), (360, "bundle_2"), (460, "bundle_3") })
            pages.AddPage(new("Page", new Box(width, 440), new Image("panel_inner")) { new Thing("Picture", new Box(300, 220), new Image(picture)) });
        // Hides what lies outside the 560 units of the list, since the pages together are far
        // wider.
        list.ClipAtEdges();
        canvas.Add(new Panel(new(630, 760)) { Title = "Three bundles" });
        canvas.Add(list);
        canvas.Add(new PageDots(pages, new(300, 28, 0, -290)));
        // Pages count from 0, so this is the second one. It runs last, when all pages and the dots
        // are in place.
        pages.MoveTo(1);
    }

    /// <summary>
    /// The style sets the sizes of the widgets, while width and rowHeight scale the layout around
    /// them, so a new style needs values that suit its letters.
    /// </summary>
    private static void ShowFields(Thing canvas, WidgetStyle style, float width, float rowHeight)
    {
        string[] fruits = ["Strawberry", "Lemon", "Pear", "Blueberry", "Grapes", "Orange", "Rainbow", "Any fruit", "Cake", "Cookie"];
        // The label is narrower by the indent of the check box, so that box and label together
        // fill the width of the column.
        var label = new Thing("Words", Box.Right(width - CheckBox.IndentIn(style), style.LetterSize * 1.4f),
            new Label("Show all rows", style.LetterSize, GameText.OnCream) { Align = Align.Left });
        // The filter refuses the character '|' and accepts others. The field starts with the
        // focus, so that the exhibit shows it in use.
        var textField = new TextField(new(width, style.RowHeight), character => character != '|', _ => { }, style)
        {
            Text = "Fourteen pears and a lemon",
            StartsFocused = true,
        };
        // Choices count from 0, so 2 selects "Pear".
        var dropDown = new DropDown(new(width, style.RowHeight), fruits, 2, _ => { }, style);
        // As high as four rows but filled with ten, so that the list has to scroll.
        var rows = new RowList(new(width, 4 * rowHeight), style: style);
        rows.Fill(fruits.Select(fruit => new Thing(fruit, new Box(width - 40, rowHeight))
        {
            new Thing("Text", Box.Fill(), new Label(fruit, style.LetterSize, GameText.OnCream)),
        }));
        // Holds two columns with a gap of 20 between them and 30 at each side. For a width of 300
        // it is 680 wide, and the columns are centered at -160 and 160.
        canvas.Add(new Thing("Back", new Box(2 * width + 80, 12 * rowHeight), new Image("panel_inner")));
        canvas.Add(new Thing("Left", new Box(width, 10 * rowHeight, -width / 2 - 10), new Column(gap: 16) { Align = Align.Top })
        {
            textField,
            new TextField(new(width, style.RowHeight), char.IsAsciiDigit, _ => { }, style) { Text = "320" },
            new Slider(new(width, style.KnobSize.Y), 0.7f, _ => { }, style),
            new CheckBox(label, () => { }, style) { IsOn = true },
            rows,
        });
        canvas.Add(new Thing("Right", new Box(width, 10 * rowHeight, width / 2 + 10), new Column(gap: 16) { Align = Align.Top }) { dropDown });
        // Opened after it has joined the canvas. It is alone in its column, which leaves room for
        // the choices below it.
        dropDown.Open();
    }

    private static void ShowShapes(Thing canvas)
    {
        canvas.Add(new Thing("panel", Box.Top(660, 200, y: 40), new Image("panel")));
        canvas.Add(new Thing("tall", Box.TopLeft(150, 400, 30, 270), new Image("panel_inner")));
        // The same picture at three heights, so that borders which do not keep their width stand
        // out.
        canvas.Add(new Thing("pills", Box.TopRight(480, 400, 30, 270), new Column(gap: 16))
        {
            new Thing("low", new Box(440, 40), new Image("bar_currency")),
            new Thing("middle", new Box(440, 80), new Image("bar_currency")),
            new Thing("high", new Box(440, 160), new Image("bar_currency")),
        });
        canvas.Add(new Thing("gauges", Box.Top(660, 260, y: 700), new Column(gap: 20))
        {
            Gauge(FillFrom.Left), Gauge(FillFrom.Right), Gauge(FillFrom.Bottom), Gauge(FillFrom.Top),
        });
        // Tiled repeats the small star over the area instead of stretching it.
        canvas.Add(new Thing("tiles", Box.Bottom(660, 260, y: 30), new Image("star_small_full") { Shape = ImageShape.Tiled }));
    }

    private static Thing Gauge(FillFrom from)
    {
        var fill = new Image("gauge_fill") { FillFrom = from, Filled = 0.1f };
        // The fill keeps 7 units from each edge, which leaves 586 by 32 inside the back of 600 by
        // 46.
        var gauge = new Thing($"{from}", new Box(600, 46), new Image("gauge_back")) { new Thing("fill", Box.Fill(7), fill) };
        // Swings between 0.1 and 0.9 without end, so each direction of filling can be watched. The
        // gauge is returned while the movement goes on.
        fill.FillTo(0.9f, 1).Repeat(-1, back: true);
        return gauge;
    }
}

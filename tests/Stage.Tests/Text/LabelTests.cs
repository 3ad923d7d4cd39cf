using System.Globalization;
using System.Text;

namespace Coppermere.Stage.Tests;

public sealed class LabelTests
{
    private World _world;

    [SetUp]
    public void Open() => _world = new();

    [TearDown]
    public void Close() => _world.Dispose();

    [TestCase("11 11 11", 5, "11 11|11")] // all digits have the same width, so the third word doesn't fit
    [TestCase("11 11   11", 5, "11 11|11")] // spaces may extend beyond the end of the line
    [TestCase("11111111 1", 5, "11111111|1")] // a word isn't broken, even if it is too long
    [TestCase("1\n\n1", 5, "1||1")]
    [TestCase("1 1\u00A01\u202F1", 4.5f, "1|1\u00A01\u202F1")]
    [TestCase("一二\u3001三", 0, "一|二\u3001|三")]
    [TestCase("11 <b>11</b> 11", 5.2f, "11 11|11")]
    [TestCase("", 5, "")]
    public void Lines_break_between_words(string text, float digits, string lines) =>
        Assert.That(Lines(text, digits * DigitWidth), Is.EqualTo(lines));

    [TestCase("a<color=#FF0000>b</color>c", "abc")]
    [TestCase("a</size>b", "ab")] // a closing tag without an opening one is removed
    [TestCase("1 < 2 > 0", "1 < 2 > 0")]
    [TestCase("<name> is <3", "<name> is <3")]
    [TestCase("<sprite=7>a", "a")] // a tag with an unknown picture is removed
    [TestCase("<size=big>a", "<size=big>a")]
    public void Only_valid_tags_are_removed_from_the_text(string text, string expected) =>
        Assert.That(Lines(text, 10000), Is.EqualTo(expected));

    [Test]
    public void Tags_last_until_they_are_closed()
    {
        var layout = new TextLayout();
        layout.Break(new(), "a<size=40>b<color=#FF0000>c</color>d</size>e", 20, [], 1000);
        var formats = layout.Pieces.ToArray().Select(piece => $"{piece.Letter!.Character}{piece.Format.Size}{piece.Format.Color?.R}");
        Assert.That(formats, Is.EqualTo(new[] { "a20", "b40", "c401", "d40", "e20" }));
    }

    [TestCase(Align.TopLeft, -50, 30)]
    [TestCase(Align.Center, 0, 0)]
    [TestCase(Align.BottomRight, 50, -30)]
    public void Text_is_aligned_in_its_box(Align align, float x, float y)
    {
        var corners = Quads(new Label("H", 20) { Align = align }, new Box(100, 60));
        var (left, right) = (corners.Min(corner => corner.Place.X), corners.Max(corner => corner.Place.X));
        var (bottom, top) = (corners.Min(corner => corner.Place.Y), corners.Max(corner => corner.Place.Y));
        Assert.That(x < 0 ? left : x > 0 ? right : (left + right) / 2, Is.EqualTo(x).Within(2)); // tolerance for the space at the sides of letters
        Assert.That(y > 0 ? top : y < 0 ? bottom : (bottom + top) / 2, Is.EqualTo(y).Within(5)); // tolerance for the space above capital letters
    }

    [Test]
    public void The_height_of_a_text_depends_on_the_width_of_its_box()
    {
        var label = new Label("11 11 11", 20);
        var box = new Box(5 * DigitWidth, 0);
        _ = new Thing("text", box, label);
        Assert.That(label.Extent.Y, Is.EqualTo(40));
        box.Size = new(100 * DigitWidth, 0);
        Assert.That(label.Extent.Y, Is.EqualTo(20));
    }

    [TestCase("11", 40)] // the text fits and keeps its size
    [TestCase("11 11", 22)] // the text shrinks to stay on one line
    [TestCase("<size=80>11 11", 22)]
    public void A_text_can_shrink_into_its_box(string text, float height)
    {
        var label = new Label(text, 40) { Shrinks = true };
        _ = new Thing("text", new Box(5 * DigitWidth, 40), label);
        Assert.That(label.Extent.Y, Is.EqualTo(height).Within(2));
        Assert.That(label.Extent.X, Is.LessThan(5.01f * DigitWidth));
    }

    [Test]
    public void Characters_missing_in_the_game_font_come_from_another_or_show_as_a_box()
    {
        var font = new FontWithFallback();
        var unknown = font[new Rune(0xE123)];
        Assert.That(unknown.Advance, Is.GreaterThan(0));
        Assert.That((Label.CanWrite("¿Sí?"), Label.CanWrite("No \uE123")), Is.EqualTo((true, false)));
        Assert.That(unknown.GlyphAt(3, outlined: false).Page, Is.Not.Null);

        Assume.That(InstalledFonts.FindWith(new('я')), Is.Not.Null, "This machine has no font with Cyrillic letters.");
        var cyrillic = font[new('я')];
        var area = cyrillic.GlyphAt(3, outlined: false).Area;
        Assert.That(area, Is.Not.EqualTo(unknown.GlyphAt(3, outlined: false).Area));
        Assert.That(cyrillic.GlyphAt(3, outlined: true).Area.Width, Is.GreaterThan(area.Width + 0.08f));
        Assert.That(HeightOf('\u041D'), Is.EqualTo(HeightOf('H')).Within(0.02f)); // this Cyrillic letter looks like an H

        float HeightOf(char letter) => font[new(letter)].GlyphAt(12, outlined: false).Area.Height;
    }

    [TestCase("ru", "msgothic.ttc arial.ttf segoeuib.ttf msyhbd.ttc", "segoeuib.ttf")]
    [TestCase("ja", "msgothic.ttc malgunbd.ttf msyhbd.ttc YuGothB.ttc", "YuGothB.ttc")]
    [TestCase("zh", "msgothic.ttc msjhbd.ttc msyhbd.ttc YuGothB.ttc", "msyhbd.ttc")]
    [TestCase("ko", "DejaVuSans-Bold.ttf NotoSansCJK-Bold.ttc NotoSansCJK-Regular.ttc NotoSerifCJK-Bold.ttc", "NotoSansCJK-Bold.ttc")]
    public void The_best_installed_font_matches_the_language_and_the_game_font(string language, string fonts, string best)
    {
        var before = CultureInfo.CurrentUICulture;
        CultureInfo.CurrentUICulture = new(language);
        Assert.That(fonts.Split(' ').MaxBy(InstalledFonts.RateMatch), Is.EqualTo(best));
        CultureInfo.CurrentUICulture = before;
    }

    [Test]
    public void A_style_may_have_a_font_of_its_own()
    {
        using var log = new ErrorLog();
        var (gameFont, outlineFont) = (FontWithFallback.Of(null), FontWithFallback.Of("coppermere-outline"));
        Assert.That(WidthIn(outlineFont), Is.GreaterThan(WidthIn(gameFont)));
        Assert.That(FontWithFallback.Of("no such font"), Is.SameAs(gameFont));
        Assert.That(log.Errors.Single(), Does.EndWith("no such font"));

        static float WidthIn(FontWithFallback font) => font[new('m')].GlyphAt(3, outlined: false).Area.Width;
    }

    [Test]
    [SetCulture("de-DE")]
    public void Numbers_use_the_format_of_the_player_and_allocate_nothing()
    {
        var label = new Label();
        Quads(label, new Box(300, 60));
        label.Write($"{1234567:N0}");
        Assert.That(label.Text, Is.EqualTo("1.234.567"));

        var painter = new Painter();
        CountTo(label, 2000, painter);
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        CountTo(label, 2000, painter);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - allocated, Is.Zero);
    }

    private float DigitWidth => new Label("1", 20).Extent.X;

    private void CountTo(Label label, int last, Painter painter)
    {
        for (var i = 0; i <= last; i++)
        {
            label.Write($"{i:N0}");
            _world.Drawing.Paint(painter);
        }
    }

    private Corner[] Quads(Label label, Box box)
    {
        _world.Scenes.Persistent.Root.Add(new Thing("text", box, label));
        var painter = new Painter();
        _world.Drawing.Paint(painter);
        return painter.Corners.ToArray();
    }

    private static string Lines(string text, float width)
    {
        var layout = new TextLayout();
        var size = layout.Break(new(), text, 20, [], width);
        layout.Place(new(0, 0, 0, size.Y), Align.Left, size.Y);
        var lines = Enumerable.Range(0, (int)(size.Y / 20)).Select(_ => "").ToArray();
        foreach (var piece in layout.Pieces) lines[(int)((size.Y - piece.Place.Y) / 20)] += piece.Letter!.Character;
        return string.Join('|', lines.Select(line => line.TrimEnd(' ')));
    }
}

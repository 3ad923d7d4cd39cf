using System.Globalization;
using Utility;
using VelModule.Badge;

namespace Custom.Tests;

public sealed class WidgetTests
{
    private GameStage _game;
    private Thing _canvas;

    [SetUp]
    public void Open()
    {
        _game = new();
        _canvas = new("Canvas", new Canvas());
        _game.World.Scenes.Active.Root.Add(_canvas);
    }

    [TearDown]
    public void Close() => _game.Dispose();

    [Test]
    public void Gauge_continues_from_the_displayed_value()
    {
        var gauge = new GaugeWithText(new(300, 40));
        _canvas.Add(gauge);
        gauge.UpdateGauge(10, 20, instant: true);
        var numbers = new List<string>();
        foreach (var target in (int[])[14, 18])
        {
            gauge.UpdateGauge(target, 20);
            for (var frame = 0; frame < 12; frame++)
            {
                _game.Step();
                numbers.Add(gauge.Thing.FindBelow<Label>()!.Text);
            }
        }

        _game.Step(30);
        Assert.That(numbers.ConvertAll(text => int.Parse(text.Split('/')[0])), Is.Ordered.And.All.AtLeast(10));
        Assert.That(gauge.Thing.FindBelow<Label>()!.Text, Is.EqualTo("18/20"));
    }

    [Test]
    public void Badge_shows_the_number_of_new_things()
    {
        var newThings = 3;
        var badge = new Badge(() => newThings);
        _canvas.Add(badge);
        _game.Step(60);
        var number = badge.Thing.FindBelow<Label>()!;
        Assert.That(number.Text, Is.EqualTo("3"));

        newThings = 1;
        BadgeManager.Instance.UpdateAllBadges();
        Assert.That(number.Text, Is.EqualTo("1"), "an explicit update is shown at once");
        newThings = 0;
        _game.Step(60);
        Assert.That(number.Text, Is.Empty);
    }

    [Test]
    public void Drop_down_opens_at_the_selected_option_and_escape_closes_only_the_top_one()
    {
        var (below, dropDown) = (Open(), Open());
        _game.Step(60);
        var list = dropDown.Thing.FindBelow<RowList>()!;
        Assert.That(list.Thing.Box!.Covers(list.Rows[30].WorldPosition));
        _game.PressEscape();
        Assert.That((dropDown.IsOpen, below.IsOpen), Is.EqualTo((false, true)));

        DropDown Open()
        {
            var dropDown = new DropDown(new(300, 40, 0, 300), [.. Enumerable.Range(0, 50).Select(number => $"{number}")], 30, _ => { });
            _canvas.Add(dropDown);
            dropDown.Open();
            return dropDown;
        }
    }

    [Test]
    public void Countdown_calls_back_at_the_end_of_each_timer()
    {
        var holder = new TimerHolder(new(300, 40), 30, GameText.OnCream);
        _canvas.Add(holder);
        var ended = new List<string>();
        foreach (var key in (string[])["first", "second"])
        {
            LocalTimerManager.SetTimer(key, DateTimeWrapper.NowUtc);
            holder.SetTimer(key, () => ended.Add(key));
            _game.Step(60);
        }

        Assert.That(ended, Is.EqualTo(["first", "second"]));
    }

    [Test]
    public void Countdown_ends_even_if_other_code_has_removed_the_finished_timer()
    {
        var (holder, hasEnded) = (new TimerHolder(new(300, 40), 30, GameText.OnCream), false);
        _canvas.Add(holder);
        LocalTimerManager.AddTimeToTimer("offer", 30);
        holder.SetTimer("offer", () => hasEnded = true);
        _game.Step(60);
        GameLoop.Current.GetSingleton<DeviceClock>().TimeDiff += 30 * 60;
        Assert.That((LocalTimerManager.IsRunning("offer"), hasEnded), Is.EqualTo((false, false)));
        _game.Step(60);
        Assert.That(hasEnded);
    }

    [TestCase("1.03:05:00", "1D 3h")]
    [TestCase("23:59:59", "23:59:59")]
    public void A_countdown_of_days_leaves_out_the_minutes(string left, string text) =>
        Assert.That(TimerHolder.Write(TimeSpan.Parse(left, CultureInfo.InvariantCulture), TimerDisplayFormat.Default), Is.EqualTo(text));

    [Test, Platform(Exclude = "Win", Reason = "Windows ignores TZ.")]
    public void The_day_on_which_daylight_saving_time_ends_has_25_hours()
    {
        TestTimeZone.Set("Europe/Berlin");
        try
        {
            var countdown = new UntilTomorrow("Next gift", new(300, 40), 30);
            _canvas.Add(countdown);
            var night = new DateTime(2025, 10, 25, 22, 30, 0); // half past midnight in Berlin
            GameLoop.Current.GetSingleton<DeviceClock>().TimeDiff += (long)(night - DateTimeWrapper.NowUtc).TotalSeconds;
            _game.Step();
            Assert.That(countdown.Thing.FindBelow<Label>()!.Text, Does.StartWith("Next gift in 24:"));
        }
        finally
        {
            TestTimeZone.Set();
        }
    }

    [Test]
    public void Gauge_icon_moves_with_the_fill()
    {
        var gauge = new GaugeHandler(new(400, 40), "star_full");
        _canvas.Add(gauge);
        var icon = gauge.Thing.Child("Icon")!;
        gauge.UpdateGauge(0.5f);
        _game.Step(40);
        var (middle, size) = (icon.Position.X, icon.Scale);
        gauge.UpdateGauge(1);
        _game.Step(40);
        Assert.That((size, icon.Scale), Is.EqualTo((Vector2.One, Vector2.Zero)), "the icon is hidden at the end of the bar");
        Assert.That(icon.Position.X, Is.GreaterThan(middle + 100));
    }

    [Test]
    public void Button_has_a_lock_only_while_it_is_disabled()
    {
        var button = new CustomButtonGreenWithLock(() => { });
        var thing = new Thing("Button", new Box(100, 60), new Image("button_green"), button);
        _canvas.Add(thing);
        button.IsUsable = false;
        _game.Step();
        Assert.That(thing.Child("Lock")!.Active);
        Assert.That(thing.FindAllBelow<Image>().Select(image => image.IsGray), Is.EqualTo([true, false]));
        button.IsUsable = true;
        _game.Step();
        Assert.That(thing.Child("Lock")!.Active, Is.False);
    }

    [Test]
    public void Bubble_disappears_by_itself_or_with_its_parent()
    {
        var parent = new Thing("Parent", new Box(100, 100));
        _canvas.Add(parent);
        TextBubble.Show("one", default, parent);
        TextBubble.Show("two", default, parent);
        Assert.That(parent.FindAllBelow<Label>().Select(label => label.Text), Is.EqualTo(["two"]));
        Assert.That(_game.Until(() => !TextBubble.IsShowing(parent), frameLimit: 260));

        TextBubble.Show("three", default, parent);
        parent.DestroyNow();
        Assert.That(TextBubble.IsShowing(parent), Is.False);
        _game.Step(300);
    }

    [Test]
    public void Buttons_with_the_same_name_bounce_independently()
    {
        foreach (var x in (float[])[-200, 200]) _canvas.Add(new TextButton(ButtonStyle.Green, $"{x}", new(200, 80, x, 0), () => { }));
        _game.Press("-200");
        _game.Step(4);
        _game.Press("200");
        _game.Step(2);
        Assert.That(_canvas.Children.Select(button => button.Scale.X), Has.All.Not.EqualTo(1));
        _game.Step(60);
        Assert.That(_canvas.Children.Select(button => button.Scale.X), Has.All.EqualTo(1));
    }
}

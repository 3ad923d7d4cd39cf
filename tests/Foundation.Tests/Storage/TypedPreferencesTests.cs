using Coppermere.Storage;
using VelModule.Core;

namespace Coppermere.Foundation.Tests;

public sealed class TypedPreferencesTests
{
    [SetUp]
    public void StartEmpty() => Preferences.Current = new();

    [Test]
    [SetCulture("de-DE")]
    public void Stored_date_does_not_depend_on_the_culture()
    {
        var date = new DateTimePreferences("seen", DateTime.MinValue);
        Assert.That(date.Get(), Is.EqualTo(DateTime.MinValue));

        date.Set(new(2024, 3, 5, 14, 7, 9));
        Assert.That(Preferences.Current.GetString("seen"), Is.EqualTo("03/05/2024 14:07:09"));
        Assert.That(date.Get(), Is.EqualTo(new DateTime(2024, 3, 5, 14, 7, 9)));

        Preferences.Current.SetString("seen", "yesterday");
        Assert.That(date.Get(), Is.EqualTo(DateTime.MinValue));
    }

    [Test]
    public void Stored_object_is_read_back_unchanged()
    {
        Visit none = new(0, ""), visit = new(3, "shop");
        var stored = new JsonPreferences<Visit>("visit");
        Assert.That(stored.Get(none), Is.SameAs(none));

        stored.Set(visit);
        Assert.That(stored.Get(none), Is.SameAs(visit));
        Assert.That(new JsonPreferences<Visit>("visit").Get(none), Is.EqualTo(visit));

        Preferences.Current.SetString("visit", "{3");
        Assert.That(new JsonPreferences<Visit>("visit").Get(none), Is.SameAs(none));
    }

    [Test]
    public void Empty_values_and_time_zones_are_preserved()
    {
        Diary emptied = new() { Title = "", Pages = null, Written = new(2026, 7, 1, 12, 30, 15, 250, DateTimeKind.Local) };
        new JsonPreferences<Diary>("diary").Set(emptied);
        Assert.That(new JsonPreferences<Diary>("diary").Get(new()), Is.EqualTo(emptied));
    }

    private sealed record Diary
    {
        public string Title { get; init; } = "My diary";

        public int[]? Pages { get; init; } = [1];

        public DateTime Written { get; init; }
    }

    private sealed record Visit(int Count, string Place);
}

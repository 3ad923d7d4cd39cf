using VelModule.Utility;

namespace Coppermere.SpareParts.Tests;

public sealed class CachedPreferencesTests
{
    [Test]
    public void Values_are_cached_until_Clear_is_called()
    {
        using var loop = new GameLoop();
        Preferences.Current = new();
        var (coins, day) = (new CachedIntPreferences("coins"), new CachedDateTimePreferences("day", DateTime.MaxValue));
        Assert.That((coins.Get(3), coins.Get(4), day.Get()), Is.EqualTo((3, 3, DateTime.MaxValue)));

        Preferences.Current.SetInt("coins", 5);
        Preferences.Current.SetString("day", "03/05/2024 14:07:09");
        Assert.That((coins.Get(4), day.Get()), Is.EqualTo((3, DateTime.MaxValue)), "other code has changed the values");
        PreferencesCacher.Clear();
        Assert.That((coins.Get(4), day.Get()), Is.EqualTo((5, new DateTime(2024, 3, 5, 14, 7, 9))));

        coins.Set(6);
        Assert.That((coins.Get(4), Preferences.Current.GetInt("coins")), Is.EqualTo((6, 6)));
    }
}

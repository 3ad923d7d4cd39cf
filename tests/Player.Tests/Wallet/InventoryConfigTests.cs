namespace Coppermere.Player.Tests;

public sealed class InventoryConfigTests : NewPlayer
{
    [Test]
    public void Whatever_is_not_kept_or_comes_in_minutes_does_something()
    {
        foreach (var item in InventoryConfig.InventoryItems)
        {
            var effect = InventoryConfig.Effects.GetValueOrDefault(item.Id);
            Assert.That(effect?.Gained is not null, Is.EqualTo(item.Hidden), $"{item.Name}: gaining it");
            if (item.IsTime) Assert.That(effect?.GiveMinutes, Is.Not.Null, $"{item.Name}: so many minutes of it");
        }
    }
}

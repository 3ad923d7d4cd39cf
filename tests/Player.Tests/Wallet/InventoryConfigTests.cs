namespace Coppermere.Player.Tests;

public sealed class InventoryConfigTests : NewPlayer
{
    [Test]
    public void Hidden_items_and_items_in_minutes_have_an_effect()
    {
        foreach (var item in InventoryConfig.InventoryItems)
        {
            var effect = InventoryConfig.Effects.GetValueOrDefault(item.Id);
            Assert.That(effect?.Gained is not null, Is.EqualTo(item.Hidden), $"effect of gaining {item.Name}");
            if (item.IsTime) Assert.That(effect?.GiveMinutes, Is.Not.Null, $"effect of {item.Name} in minutes");
        }
    }
}

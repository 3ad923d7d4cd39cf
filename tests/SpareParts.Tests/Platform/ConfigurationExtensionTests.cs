using Coppermere.Content;
using Tarnwick.Promotion;

namespace Coppermere.SpareParts.Tests;

public sealed class ConfigurationExtensionTests
{
    [Test]
    public void Ad_orders_must_match_the_mediation()
    {
        Resources.Current = Resources.InFolder(Path.Combine(AppContext.BaseDirectory, "content"));
        var shipped = Configuration.GetConfig();
        Assert.That(shipped.Orders, Is.Not.Empty);
        Assert.That(shipped.Validate(), Is.EqualTo("success"));
        Assert.That((shipped with { Mediation = "other" }).Validate(), Does.StartWith("Error: Order AdType:INTERSTITIAL, Network:films"));
    }
}

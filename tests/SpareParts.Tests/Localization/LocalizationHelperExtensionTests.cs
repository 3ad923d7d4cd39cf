using VelModule.Localization;

namespace Coppermere.SpareParts.Tests;

public sealed class LocalizationHelperExtensionTests : ServicesFixture
{
    [Test]
    public void Manager_can_be_set_only_once()
    {
        var manager = new BaseLocalizationManager();
        LocalizationHelper.SetManager(manager);
        Assert.That(LocalizationHelper.Manager, Is.SameAs(manager));
        Assert.Throws<LocalizationHelperInitializedException>(() => LocalizationHelper.SetManager(manager));
    }
}

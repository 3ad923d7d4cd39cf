using VelModule.Localization;

namespace Coppermere.SpareParts.Tests;

public sealed class LocalizationHelperExtensionTests : ServicesFixture
{
    [Test]
    public void Nobody_changes_who_speaks_in_the_middle_of_a_sentence()
    {
        var manager = new BaseLocalizationManager();
        LocalizationHelper.SetManager(manager);
        Assert.That(LocalizationHelper.Manager, Is.SameAs(manager));
        Assert.Throws<LocalizationHelperInitializedException>(() => LocalizationHelper.SetManager(manager));
    }
}

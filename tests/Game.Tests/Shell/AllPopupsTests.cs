using System.Reflection;

namespace Custom.Tests.Shell;

public sealed class AllPopupsTests
{
    [Test]
    public void Every_popup_can_be_opened_by_its_name()
    {
        using var game = new PlayedGame();
        var made = typeof(AllPopups).Assembly.GetTypes()
            .Where(type => !type.ContainsGenericParameters)
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(field => field.FieldType == typeof(Notice) || typeof(PopupKind).IsAssignableFrom(field.FieldType))
            .Select(field => field.GetValue(null) is Notice notice ? notice.Name : ((PopupKind)field.GetValue(null)!).Name);
        Assert.That(made.Except(AllPopups.Kinds.Select(kind => kind.Name)), Is.Empty);
    }
}

using Coppermere.Storage;
using Utility;

namespace Coppermere.Foundation.Tests;

public sealed class SerializeHelperTests
{
    [Test]
    public void What_no_text_can_hold_is_logged_and_leaves_what_was_stored()
    {
        Preferences.Current = new();
        using var log = new ErrorLog();
        SerializeHelper.SaveJson("speed", 1.5);
        SerializeHelper.SaveJson("speed", double.NaN);
        Assert.That((SerializeHelper.LoadJson<double>("speed"), SerializeHelper.Serialize<Action>(() => { })), Is.EqualTo((1.5, default(string))));
        Assert.That(log.Errors, Has.Count.EqualTo(2).And.All.Contains("Json Serialize Error!!: "));
    }
}

using VovUzorudid.Diagnostics;

namespace Coppermere.Stage.Tests;

public sealed class PicturesTests
{
    [Test]
    public void A_picture_that_is_not_there_is_logged_once_and_its_stand_in_seen()
    {
        var pictures = new Pictures();
        var lines = new List<string>();
        LogConsole.Written += Note;
        try
        {
            Assert.That(new[] { pictures["pear"], pictures["pear"] }, Is.All.SameAs(pictures.StandIn));
            Assert.That(pictures.Find("plum"), Is.Null, "who only asks gets none, in silence");
        }
        finally
        {
            LogConsole.Written -= Note;
        }
        Assert.That(lines, Has.Count.EqualTo(1).And.One.Contains("\"pear\""));

        void Note(string line, LogKind kind) => lines.Add(line);
    }
}

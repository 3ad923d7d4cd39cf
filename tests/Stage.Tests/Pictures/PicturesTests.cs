namespace Coppermere.Stage.Tests;

public sealed class PicturesTests
{
    [Test]
    public void A_picture_that_is_not_there_is_logged_once_and_its_stand_in_seen()
    {
        using var log = new ErrorLog();
        var pictures = new Pictures();
        Assert.That(new[] { pictures["pear"], pictures["pear"] }, Is.All.SameAs(pictures.StandIn));
        Assert.That(pictures.Find("plum"), Is.Null, "who only asks gets none, in silence");
        Assert.That(log.Errors.Single(), Does.Contain("\"pear\""));
    }
}

namespace Coppermere.Stage.Desktop.Tests;

public sealed class MusicReaderTests
{
    private static readonly string[] Pieces = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "content", "sounds"), "*.ogg");

    [Test]
    public void Music_restarts_after_its_end([ValueSource(nameof(Pieces))] string file)
    {
        using var music = new MusicReader(file);
        var second = new float[music.Rate * music.Channels];
        Assert.That(music.Read(second, loops: true), Is.EqualTo(second.Length));
        float[] beginning = [.. second];
        var seconds = 1;
        while (music.Read(second, loops: false) == second.Length) seconds++;
        Assert.That(seconds, Is.GreaterThan(60));
        Assert.That(music.Read(second, loops: true), Is.EqualTo(second.Length));
        Assert.That(second, Is.EqualTo(beginning));
    }
}

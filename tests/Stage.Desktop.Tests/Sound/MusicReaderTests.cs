namespace Coppermere.Stage.Desktop.Tests;

public sealed class MusicReaderTests
{
    private static readonly string[] Pieces = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "content", "sounds"), "*.ogg");

    [Test]
    public void Music_restarts_after_its_end([ValueSource(nameof(Pieces))] string file)
    {
        using var music = new MusicReader(file);
        var samples = new float[music.Rate * music.Channels];
        Assert.That(music.Read(samples, loops: true), Is.EqualTo(samples.Length));
        float[] beginning = [.. samples];
        var seconds = 1;
        while (music.Read(samples, loops: false) == samples.Length) seconds++;
        Assert.That(seconds, Is.GreaterThan(60));
        Assert.That(music.Read(samples, loops: true), Is.EqualTo(samples.Length));
        Assert.That(samples, Is.EqualTo(beginning));
    }
}

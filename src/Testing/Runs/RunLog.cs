using System.Globalization;

namespace VelModule.Probeboard;

/// <summary>What a series that nobody attends tells of itself: a file of its own for each run, in the folder of its group.</summary>
internal sealed class RunLog
{
    private readonly string _file;

    /// <param name="folder">Made if it isn't there.</param>
    /// <exception cref="IOException">It can't be.</exception>
    public RunLog(string folder)
    {
        Directory.CreateDirectory(folder);
        _file = Path.Combine(folder, $"{Guid.NewGuid()}.txt");
    }

    /// <summary>A line more.</summary>
    public void Log(FormattableString text) => File.AppendAllText(_file, text.ToString(CultureInfo.InvariantCulture) + "\n");
}

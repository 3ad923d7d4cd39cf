using System.Globalization;

namespace VelModule.Probeboard;

/// <summary>Log of a solver run without a window. Each run has its own file in the folder of its group.</summary>
internal sealed class RunLog
{
    private readonly string _file;

    /// <param name="folder">Created if missing.</param>
    /// <exception cref="IOException">The folder or file can't be created.</exception>
    public RunLog(string folder)
    {
        Directory.CreateDirectory(folder);
        _file = Path.Combine(folder, $"{Guid.NewGuid()}.txt");
    }

    public void Log(FormattableString text) => File.AppendAllText(_file, text.ToString(CultureInfo.InvariantCulture) + "\n");
}

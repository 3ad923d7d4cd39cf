namespace Data;

/// <summary>Reads and writes the text files of the master data. Each data set has its own folder.</summary>
/// <param name="folder">Folder in which designers keep the master data.</param>
/// <param name="subPath">Name of the data set.</param>
public sealed class ResourceFileSystem(string folder, string subPath)
{
    /// <summary>Null if there is no such file.</summary>
    public string? Read(string path) => PathOf(path) is var file && File.Exists(file) ? File.ReadAllText(file) : null;

    public void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(PathOf(path))!);
        File.WriteAllText(PathOf(path), text);
    }

    private string PathOf(string path) => Path.Combine(folder, "Data", "text", subPath, path + ".txt");
}

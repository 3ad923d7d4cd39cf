namespace Data;

/// <summary>Where makers keep master data as texts, a folder for each set.</summary>
/// <param name="folder">Of all that they make.</param>
/// <param name="subPath">The name of the set.</param>
public sealed class ResourceFileSystem(string folder, string subPath)
{
    /// <summary>Null if there is none of that name.</summary>
    public string? Read(string path) => PathOf(path) is var file && File.Exists(file) ? File.ReadAllText(file) : null;

    public void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(PathOf(path))!);
        File.WriteAllText(PathOf(path), text);
    }

    private string PathOf(string path) => Path.Combine(folder, "Data", "text", subPath, path + ".txt");
}

using System.Text.RegularExpressions;
using Dovudaz.JsonSerializer;

namespace Coppermere.Levels;

/// <summary>Changes the author in level files, and nothing else.</summary>
internal static partial class Authors
{
    public static int Run(string[] arguments)
    {
        if (arguments is not [var levels, var author] || author.AsSpan().ContainsAny('\r', '\n')) return Command.WrongArguments;
        var foundAll = true;
        foreach (var level in LevelFile.InRanges(levels))
        {
            var path = LevelFile.PathOf(level);
            if (!File.Exists(path))
            {
                Console.Error.WriteLine($"Level Not Found: {level}");
                foundAll = false;
                continue;
            }

            var source = File.ReadAllText(path);
            LevelFile.Replace(path, SetAuthor(source, author));
            Console.WriteLine($"Author Changed: {level}, {LineOfAuthor().Match(source).Groups["author"].Value} to {author}");
        }

        return foundAll ? 0 : 1;
    }

    // Replaces the author in the text of a level. If there was none, the new line goes to the top, below the notes that start with #.
    private static string SetAuthor(string source, string author)
    {
        var isData = LevelFile.IsData(source);
        if (isData) author = JsonRecordWriter.Write(writer => writer.Text(author));
        var line = LineOfAuthor().Match(source);
        var position = line.Success ? line.Groups["author"].Index : Top().Match(source).Length;
        return line.Success ? source[..position] + author + source[(position + line.Groups["author"].Length)..]
            : source[..position] + (isData ? $"\"author\": {author}," : $"author: {author}\n") + source[position..];
    }

    [GeneratedRegex(@"^author:[ \t]*(?<author>[^\r\n]*)|""author"":\s*(?<author>null|""(\\.|[^""\\])*"")", RegexOptions.Multiline)]
    private static partial Regex LineOfAuthor();

    [GeneratedRegex(@"\A(\s*\{|(#.*\n)*)")]
    private static partial Regex Top();
}

using System.Text.RegularExpressions;

namespace Coppermere.MessageBuilder;

/// <summary>Reads the part of the FlatBuffers schema language that our messages need: namespaces, enumerations of type short, and tables.</summary>
internal sealed partial class SchemaReader
{
    private readonly List<(string Text, int Line)> _words = [];
    private int _next;

    private SchemaReader(string schema)
    {
        foreach (var (line, text) in schema.Split('\n').Index())
            foreach (var word in Word().EnumerateMatches(text.Split("//")[0]))
                _words.Add((text.Substring(word.Index, word.Length), line + 1));
        _words.Add(("the end", _words.LastOrDefault().Line));
    }

    [GeneratedRegex(@"-?[\w.]+|\S")]
    private static partial Regex Word();

    public static List<SchemaNamespace> Read(string schema)
    {
        var reader = new SchemaReader(schema);
        var namespaces = new List<SchemaNamespace>();
        while (reader._next < reader._words.Count - 1) reader.ReadDeclaration(namespaces);
        return namespaces;
    }

    private void ReadDeclaration(List<SchemaNamespace> namespaces)
    {
        if (TryTake("namespace"))
        {
            namespaces.Add(new(TakeName(), [], []));
            Take(";");
        }
        else if (namespaces.Count == 0) throw Expected("a namespace");
        else if (TryTake("enum")) namespaces[^1].Enums.Add(ReadEnum());
        else if (TryTake("table")) namespaces[^1].Tables.Add(ReadTable());
        else throw Expected("a namespace, an enumeration or a table");
    }

    private SchemaEnum ReadEnum()
    {
        var schemaEnum = new SchemaEnum(TakeName(), []);
        Take(":");
        Take("short");
        Take("{");
        while (!TryTake("}"))
        {
            var name = TakeName();
            Take("=");
            if (!short.TryParse(_words[_next].Text, out var value)) throw Expected("a short number");
            _next++;
            schemaEnum.Members.Add((name, value));
            if (!TryTake(",") && _words[_next].Text != "}") throw Expected("a comma");
        }
        return schemaEnum;
    }

    private Table ReadTable()
    {
        var table = new Table(TakeName(), []);
        Take("{");
        while (!TryTake("}"))
        {
            var line = _words[_next].Line;
            var name = TakeName();
            Take(":");
            var isList = TryTake("[");
            var type = TakeName();
            if (isList) Take("]");
            Take(";");
            table.Fields.Add(new(name, type, isList, line));
        }
        return table;
    }

    private string TakeName() => char.IsLetter(_words[_next].Text[0]) && _next < _words.Count - 1 ? _words[_next++].Text : throw Expected("a name");

    private void Take(string text)
    {
        if (!TryTake(text)) throw Expected($"\"{text}\"");
    }

    private bool TryTake(string text)
    {
        if (_words[_next].Text != text) return false;
        _next++;
        return true;
    }

    private SchemaException Expected(string wanted) => new(_words[_next].Line, $"Expected {wanted}, not \"{_words[_next].Text}\".");
}

using Coppermere.MessageBuilder;

if (args is not [var schema, var code])
{
    Console.Error.WriteLine("Usage: MessageBuilder SCHEMA.fbs CODE.cs\nGenerates the C# code for the messages of a schema.");
    return 1;
}

try
{
    File.WriteAllText(code, CodeWriter.Write(SchemaReader.Read(File.ReadAllText(schema))));
    return 0;
}
catch (SchemaException fault)
{
    Console.Error.WriteLine($"{schema}({fault.Line}): error : {fault.Message}"); // code editors and the build recognize errors in this format
    return 1;
}

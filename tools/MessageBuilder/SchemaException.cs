namespace Coppermere.MessageBuilder;

internal sealed class SchemaException(int line, string message) : Exception(message)
{
    public int Line => line;
}

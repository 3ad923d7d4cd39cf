namespace VovUzorudid.Diagnostics;

/// <summary>Tells to which category the lines of a class or member belong.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class LogCategoryAttribute(string category) : Attribute
{
    public string Category => category;
}

namespace VovUzorudid.Diagnostics;

[AttributeUsage(AttributeTargets.All)]
public sealed class LogCategoryAttribute(string category) : Attribute
{
    public string Category => category;
}

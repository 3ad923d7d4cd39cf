namespace Coppermere.OldToolkit;

/// <summary>Creates widgets by the class of their handler: ClockHandler uses the template "widgets/Clock".</summary>
public static class Widget
{
    public static T? Create<T>() where T : Trait
    {
        var name = typeof(T).Name.Replace("Handler", "", StringComparison.Ordinal);
        if (World.Current.Templates.Find($"widgets/{name}") is { } template) return template.Make().Find<T>();
        Debugger.Error($"No {name}.prefab found in Resources folder!");
        return null;
    }
}

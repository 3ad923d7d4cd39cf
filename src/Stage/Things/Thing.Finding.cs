using System.Diagnostics.CodeAnalysis;

namespace Coppermere.Stage;

/// <summary>Finds traits by class or interface, and things by name.</summary>
public sealed partial class Thing
{
    public T? Find<T>() where T : class
    {
        foreach (var trait in _traits)
            if (trait is T found) return found;
        return null;
    }

    public bool TryFind<T>([NotNullWhen(true)] out T? found) where T : class => (found = Find<T>()) is not null;

    /// <summary>Returns the trait of this type on the thing itself or, if there is none, on the nearest parent that has one.</summary>
    public T? FindAbove<T>() where T : class => Find<T>() ?? Parent?.FindAbove<T>();

    /// <summary>Returns the first trait of this type on the thing or its children, depth first.</summary>
    public T? FindBelow<T>(bool hiddenToo = false) where T : class
    {
        if (!hiddenToo && !_active) return null;
        if (Find<T>() is { } found) return found;
        foreach (var child in _children)
            if (child.FindBelow<T>(hiddenToo) is { } below) return below;
        return null;
    }

    /// <summary>Returns all traits of this type on the thing and its children, depth first.</summary>
    public List<T> FindAllBelow<T>(bool hiddenToo = false) where T : class
    {
        var found = new List<T>();
        Collect(found, hiddenToo);
        return found;
    }

    /// <param name="path">Name of a child, or several names separated by slashes.</param>
    public Thing? Child(string path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path.AsSpan() : path.AsSpan(0, slash);
        foreach (var child in _children)
            if (name.SequenceEqual(child.Name)) return slash < 0 ? child : child.Child(path[(slash + 1)..]);
        return null;
    }

    private void Collect<T>(List<T> found, bool hiddenToo) where T : class
    {
        if (!hiddenToo && !_active) return;
        foreach (var trait in _traits)
            if (trait is T wanted) found.Add(wanted);
        foreach (var child in _children) child.Collect(found, hiddenToo);
    }
}

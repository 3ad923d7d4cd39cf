namespace VelModule.TeamRef;

/// <param name="Error">None if it was done.</param>
public readonly record struct DBResult(DBErrorCode Error);

/// <param name="Error">None if it was done.</param>
/// <param name="Data">What came of it; an empty record if nothing did.</param>
public readonly record struct DBResult<T>(DBErrorCode Error, T Data)
{
    public DBResult(T data) : this(DBErrorCode.None, data)
    {
    }
}

namespace VelModule.Thornback;

/// <summary>Which implementation a property gets when there are several.</summary>
public enum ReceiveInterfaceAssignType
{
    DefaultOrOne,
    MustExist,
    UseHighestOrder,
}

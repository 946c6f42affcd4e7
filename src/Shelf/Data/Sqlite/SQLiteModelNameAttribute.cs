using System.Reflection;

namespace KestovarWords.Data.Sqlite;

/// A name for a record class that its table's name doesn't give.
[AttributeUsage(AttributeTargets.Class)]
public sealed class SQLiteModelNameAttribute(string modelName) : Attribute
{
    public string ModelName => modelName;

    public static string GetName(object model) => GetName(model.GetType());

    public static string GetName(Type type) =>
        type.GetCustomAttribute<SQLiteModelNameAttribute>()?.ModelName
        ?? throw new DatabaseException("The model class must have an SQLiteModelName attribute.");
}

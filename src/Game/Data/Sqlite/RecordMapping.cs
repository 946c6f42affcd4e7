using System.Data.Common;
using System.Reflection;

namespace KestovarWords.Data.Sqlite;

/// The table that holds a record class.
[AttributeUsage(AttributeTargets.Class)]
public sealed class SQLiteTableNameAttribute(string tableName) : Attribute
{
    public string TableName => tableName;
}

/// The column that holds a field or property.
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SQLiteColumnNameAttribute(string columnName) : Attribute
{
    public string ColumnName => columnName;
}

/// The columns of a record class, looked up once: properties first, then fields, those of base classes before its own.
static class Columns<T>
{
    const BindingFlags All = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    sealed record Column(string Name, Type Type, Func<object?, object?> Get, Action<object?, object?> Set);

    static readonly Column[] List =
    [
        .. from property in typeof(T).GetProperties(All)
           let name = property.GetCustomAttribute<SQLiteColumnNameAttribute>()?.ColumnName
           where name is not null
           select new Column(name, property.PropertyType, property.GetValue, property.SetValue),
        .. from field in typeof(T).GetAllFields(All)
           let name = field.GetCustomAttribute<SQLiteColumnNameAttribute>()?.ColumnName
           where name is not null
           select new Column(name, field.FieldType, field.GetValue, field.SetValue),
    ];

    public static string[] Names { get; } = [.. List.Select(column => column.Name)];

    public static object?[] ValuesOf(T record) => [.. List.Select(column => column.Get(record))];

    public static void Fill(object record, DbDataReader row)
    {
        foreach (var column in List) column.Set(record, Database.GetValueFromReaderForType(row, row.GetOrdinal(column.Name), column.Type));
    }
}

using System.Data.Common;
using System.Reflection;
using Microsoft.Data.Sqlite;

namespace KestovarWords.Data.Sqlite;

/// Ready-made statements over record classes. Names of tables, columns and operators come from the code, values always as parameters.
public static partial class Database
{
    public static List<T> All<T>() where T : new() => ReadRows<T>(ReadTable<T>());

    public static List<T> Limit<T>(int numNeeded) where T : new() => ReadRows<T>(ReadTableWithLimit<T>(numNeeded));

    /// <summary>
    /// A limit of 0 or less means no limit. A null identifier finds nothing with "=", because SQL
    /// never holds a comparison with NULL for true; the operator IS finds such rows.
    /// </summary>
    public static List<T> Where<T>(string identifierName, object? identifier, string identifierOp = "=", int limit = -1) where T : new() =>
        ReadRows<T>(ReadRecord<T>(identifierName, identifier, identifierOp, limit));

    public static List<T> WhereIn<T>(string identifierName, IReadOnlyList<object?> identifiers) where T : new() =>
        ReadRows<T>(ReadRecordSet<T>(identifierName, identifiers));

    public static List<T> WhereNot<T>(string identifierName, object? identifier) where T : new() =>
        ReadRows<T>(ReadRecordNot<T>(identifierName, identifier));

    /// The values fill the parameters @0, @1 and so on.
    public static List<T> Query<T>(string query, params IReadOnlyList<object?> paramList) where T : new() => ReadRows<T>(Read(query, paramList));

    public static DbDataReader ReadTable<T>() => Read($"SELECT * FROM {GetTableName(typeof(T))};");

    /// <summary>
    /// Without an ORDER BY, which rows come back is up to SQLite. Unlike in ReadRecord, 0 here
    /// gives no rows.
    /// </summary>
    public static DbDataReader ReadTableWithLimit<T>(int numNeeded) => Read($"SELECT * FROM {GetTableName(typeof(T))} LIMIT {numNeeded};");

    public static DbDataReader ReadRecord<T>(string identifierName, object? identifier, string identifierOp = "=", int limit = -1) =>
        Read($"SELECT * FROM {GetTableName(typeof(T))} WHERE {identifierName} {identifierOp} @0{(limit > 0 ? $" LIMIT {limit}" : "")};", [identifier]);

    /// <summary>
    /// Needs at least one name, since WHERE is written in any case.
    /// </summary>
    public static DbDataReader ReadRecord<T>(IReadOnlyList<string> identifierNames, IReadOnlyList<object?> identifiers) =>
        Read($"SELECT * FROM {GetTableName(typeof(T))} WHERE {CreateAndCondition(identifierNames)};", identifiers);

    /// <summary>
    /// Rows whose column is NULL are left out too, as NULL != x isn't true in SQL.
    /// </summary>
    public static DbDataReader ReadRecordNot<T>(string identifierName, object? identifier) => ReadRecord<T>(identifierName, identifier, "!=");

    /// <summary>
    /// An empty list gives IN (), which SQLite accepts and which matches no row.
    /// </summary>
    public static DbDataReader ReadRecordSet<T>(string identifierName, IReadOnlyList<object?> identifiers) =>
        Read($"SELECT * FROM {GetTableName(typeof(T))} WHERE {identifierName} IN {CreateRange(identifiers.Count)};", identifiers);

    public static DbDataReader ReadRandomRecordSet<T>(
        int recordLimit, IReadOnlyList<string> identifierNames, IReadOnlyList<string>? identifierOps, IReadOnlyList<object?> identifiers) =>
        Read($"SELECT * FROM {GetTableName(typeof(T))}{CreateFilter(identifierNames, identifierOps)} ORDER BY RANDOM() LIMIT {recordLimit};", identifiers);

    /// <summary>
    /// Grouping comes first and leaves one row for each value of groupColumn; only then are the
    /// rows shuffled and cut to recordLimit.
    /// </summary>
    public static DbDataReader ReadRandomRecordSetGroup<T>(
        int recordLimit, string groupColumn, IReadOnlyList<string> identifierNames, IReadOnlyList<string>? identifierOps, IReadOnlyList<object?> identifiers) =>
        Read($"SELECT * FROM {GetTableName(typeof(T))}{CreateFilter(identifierNames, identifierOps)} GROUP BY {groupColumn} ORDER BY RANDOM() LIMIT {recordLimit};", identifiers);

    public static int Count<T>() => CountQuery($"SELECT COUNT(*) FROM {GetTableName(typeof(T))};");

    public static int CountDistinct<T>(string distinctColumn) => CountQuery($"SELECT COUNT(DISTINCT {distinctColumn}) FROM {GetTableName(typeof(T))};");

    public static int CountWhere<T>(string identifierName, object? identifier, string? identifierOp = null) =>
        CountWhere<T>([identifierName], [identifier], [identifierOp ?? "="]);

    public static int CountWhereDistinct<T>(string distinctColumn, string identifierName, object? identifier, string? identifierOp = null) =>
        CountWhereDistinct<T>(distinctColumn, [identifierName], [identifier], [identifierOp ?? "="]);

    public static int CountWhere<T>(IReadOnlyList<string> identifierNames, IReadOnlyList<object?> identifiers, IReadOnlyList<string>? identifierOps = null) =>
        CountQuery($"SELECT COUNT(*) FROM {GetTableName(typeof(T))}{CreateFilter(identifierNames, identifierOps)};", identifiers);

    /// <summary>
    /// COUNT(DISTINCT) passes over NULLs, so rows without a value in distinctColumn add nothing.
    /// </summary>
    public static int CountWhereDistinct<T>(
        string distinctColumn, IReadOnlyList<string> identifierNames, IReadOnlyList<object?> identifiers, IReadOnlyList<string>? identifierOps = null) =>
        CountQuery($"SELECT COUNT(DISTINCT {distinctColumn}) FROM {GetTableName(typeof(T))}{CreateFilter(identifierNames, identifierOps)};", identifiers);

    public static bool Exists<T>(string identifierName, object? identifier) => CountWhere<T>(identifierName, identifier) != 0;

    public static int CountQuery(string query, params IReadOnlyList<object?> paramList) => ReadAndClose(Read(query, paramList), reader =>
    {
        // A COUNT always yields one row, so the result of Read isn't checked. Any other query
        // given here must also yield a row with a number in its first column.
        reader.Read();
        return reader.GetInt32(0);
    });

    /// Replaces the row with the same key. Preserved columns keep what they hold already.
    public static void Save<T>(T record, string? primaryKeyName = null, IReadOnlySet<string>? preservedColumns = null)
    {
        var table = GetTableName(typeof(T));
        var names = Columns<T>.Names;
        var values = Columns<T>.ValuesOf(record);
        // Columns are preserved only if both the key name and the set are given; with just one of
        // them, every column is overwritten.
        var keep = primaryKeyName is not null && preservedColumns is not null;
        // An unknown key name gives index -1 and thus null, so it ends in the same exception as a
        // key without a value.
        var key = keep
            ? values.ElementAtOrDefault(Array.IndexOf(names, primaryKeyName))
              ?? throw new DatabaseWriteException("CreateRecordPreserve: Failed to find specified primaryKey value.")
            : null;
        var bound = new List<object?>();
        var expressions = names.Zip(values, (name, value) => keep && preservedColumns!.Contains(name)
            ? $"COALESCE((SELECT {name} FROM {table} WHERE {primaryKeyName} = {Bind(key)}), {Bind(value)})"
            : Bind(value)).ToArray();
        // REPLACE removes the old row and inserts a new one, so a table column that the record
        // lacks falls back to its default. The subqueries read the old row before it goes.
        NonQuery($"INSERT OR REPLACE INTO {table} ({string.Join(", ", names)}) VALUES ({string.Join(", ", expressions)});", bound);

        string Bind(object? value)
        {
            // The value goes in first, so the number is its index in the list, just as
            // CreateCommand counts.
            bound.Add(value);
            return $"@{bound.Count - 1}";
        }
    }

    public static void SaveAll<T>(IEnumerable<T> records, string? primaryKeyName = null, IReadOnlySet<string>? preservedColumns = null)
    {
        // One transaction spans all records; if a Save throws, Commit is never reached.
        using var transaction = new Transaction();
        foreach (var record in records) Save(record, primaryKeyName, preservedColumns);
        transaction.Commit();
    }

    public static void UpdateAll<T>(string valueName, object? value) => NonQuery($"UPDATE {GetTableName(typeof(T))} SET {valueName} = @0;", value);

    public static void UpdateAll<T>(string identifierName, IReadOnlyList<object?> identifiers, string valueName, object? value) =>
        NonQuery($"UPDATE {GetTableName(typeof(T))} SET {valueName} = @{identifiers.Count} WHERE {identifierName} IN {CreateRange(identifiers.Count)};", [.. identifiers, value]);

    public static void Delete<T>(string identifierName, object? identifier) => Delete<T>([identifierName], [identifier]);

    /// <summary>
    /// An empty list of names doesn't mean all rows: it leaves WHERE without a condition, which
    /// SQLite rejects. DeleteAll empties a table.
    /// </summary>
    public static void Delete<T>(IReadOnlyList<string> identifierNames, IReadOnlyList<object?> identifiers) =>
        NonQuery($"DELETE FROM {GetTableName(typeof(T))} WHERE {CreateAndCondition(identifierNames)};", identifiers);

    public static void DeleteAll<T>() => NonQuery($"DELETE FROM {GetTableName(typeof(T))};");

    public static void NonQuery(string query, params IReadOnlyList<object?> paramList) => RunCommand(CreateCommand(query, paramList));

    public static string GetTableName(Type type) =>
        type.GetCustomAttribute<SQLiteTableNameAttribute>()?.TableName
        ?? throw new DatabaseReadException("The model class must have an SQLiteTableName attribute.");

    /// For whoever reads a table row by row.
    public static T ReadRow<T>(DbDataReader row) where T : new()
    {
        // Kept as object so that a struct is filled inside its box; the cast then takes the filled
        // value out.
        object record = new T();
        Columns<T>.Fill(record, row);
        return (T)record;
    }

    /// Types that no record uses come back empty.
    public static object? GetValueFromReaderForType(DbDataReader reader, int column, Type type)
    {
        // Must come first, because the typed getters throw on NULL.
        if (reader.IsDBNull(column)) return null;
        if (type == typeof(int)) return reader.GetInt32(column);
        if (type == typeof(string)) return reader.GetString(column);
        if (type == typeof(bool)) return reader.GetBoolean(column);
        if (type == typeof(long)) return reader.GetInt64(column);
        if (type == typeof(float)) return reader.GetFloat(column);
        // Types are compared exactly, so int? or an enum doesn't match int and ends here.
        return null;
    }

    static DbDataReader Read(string query, params IReadOnlyList<object?> values) => RunReadCommand(CreateCommand(query, values));

    static List<T> ReadRows<T>(DbDataReader reader) where T : new() => ReadAndClose(reader, row =>
    {
        var records = new List<T>();
        while (row.Read()) records.Add(ReadRow<T>(row));
        return records;
    });

    /// <summary>
    /// The reader is closed once read returns or throws, so read must take all it needs and not
    /// return anything that reads later. Disposing comes before the signal, so ReaderClosed isn't
    /// set while this reader is still open.
    /// </summary>
    static T ReadAndClose<T>(DbDataReader reader, Func<DbDataReader, T> read)
    {
        try
        {
            return read(reader);
        }
        finally
        {
            reader.Dispose();
            ReaderClosed.Set();
        }
    }

    static SqliteCommand CreateCommand(string text, IReadOnlyList<object?> values)
    {
        var command = new SqliteCommand(text);
        // The library refuses a parameter whose value is null, so SQL NULL is passed as DBNull.
        for (var i = 0; i < values.Count; i++) command.Parameters.AddWithValue($"@{i}", values[i] ?? DBNull.Value);
        return command;
    }

    static string CreateRange(int count)
    {
        // At most one less than the maximum gets through, which leaves room for the extra value
        // that UpdateAll binds.
        if (count >= SQLITE_MAX_VARIABLE_NUMBER) throw new DatabaseException("Number of parameters exceeds SQLITE_MAX_VARIABLE_NUMBER.");
        return $"({string.Join(", ", Enumerable.Range(0, count).Select(i => $"@{i}"))})";
    }

    /// <summary>
    /// No names means no WHERE at all, so the statement covers the whole table.
    /// </summary>
    static string CreateFilter(IReadOnlyList<string> names, IReadOnlyList<string>? operators) =>
        names.Count == 0 ? "" : $" WHERE {CreateAndCondition(names, operators)}";

    static string CreateAndCondition(IReadOnlyList<string> names, IReadOnlyList<string>? operators = null) =>
        string.Join(" AND ", names.Select((name, i) => $"{name} {operators?[i] ?? "="} @{i}"));
}

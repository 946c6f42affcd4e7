/*
 * Gives failed reads and failed writes separate types under one base that catches both.
 */
namespace KestovarWords.Data.Sqlite;

public class DatabaseException(string message) : Exception(message);

public sealed class DatabaseReadException(string message) : DatabaseException(message);

public sealed class DatabaseWriteException(string message) : DatabaseException(message);

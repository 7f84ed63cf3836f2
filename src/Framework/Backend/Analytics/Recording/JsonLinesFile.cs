using System.Collections.Concurrent;
using System.Text;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Storage;

namespace Tav.Analytics.Core.Recording;

/// <summary>
/// A file that grows line by line without making its caller wait. At <see cref="SizeLimit"/> it begins anew, and "a.jsonl"
/// becomes "a.previous.jsonl".
/// </summary>
public sealed class JsonLinesFile(string path)
{
    public const int SizeLimit = 1024 * 1024;

    private readonly ConcurrentQueue<string> unwritten = [];
    private readonly Lock writing = new();
    private int scheduledWrites;
    private bool hasFailed;

    public void Add(string line) => unwritten.Enqueue(line);

    /// <summary>On another thread.</summary>
    public void WriteSoon()
    {
        if (Interlocked.Exchange(ref scheduledWrites, 1) == 0)
            ThreadPool.QueueUserWorkItem(_ =>
            {
                Volatile.Write(ref scheduledWrites, 0);
                WriteNow();
            });
    }

    /// <summary>Returns when every line so far is in the file. Lines that the disk refuses are dropped.</summary>
    public void WriteNow()
    {
        lock (writing)
        {
            try
            {
                while (!unwritten.IsEmpty)
                    if (!TryAppendAll())
                        File.Move(path, Path.ChangeExtension(path, "previous.jsonl"), true);
            }
            catch (Exception fault) when (SafeFile.IsFileFault(fault))
            {
                unwritten.Clear();
                if (!hasFailed)
                    Log.Warning($"{path} can't be written: {fault.Message}");
                hasFailed = true;
            }
        }
    }

    /// <returns>False if the file is full.</returns>
    private bool TryAppendAll()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = new FileStream(path, FileMode.Append, FileAccess.Write, FileShare.Read);
        while (unwritten.TryPeek(out var line))
        {
            var bytes = Encoding.UTF8.GetBytes(line + "\n");
            if (file.Position > 0 && file.Position + bytes.Length > SizeLimit)
                return false;
            file.Write(bytes);
            unwritten.TryDequeue(out _);
        }
        return true;
    }
}

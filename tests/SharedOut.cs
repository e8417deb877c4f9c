using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

/// <summary>Several processes can share the tests, as one can run only one at a time: each takes the next that has no mark yet in the folder TEST_SHARE.</summary>
sealed class SharedOut(IMessageSink messages) : XunitTestFramework(messages)
{
    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assembly) => new Executor(assembly, SourceInformationProvider, DiagnosticMessageSink);

    sealed class Executor(AssemblyName assembly, ISourceInformationProvider source, IMessageSink messages) : XunitTestFrameworkExecutor(assembly, source, messages)
    {
        protected override async void RunTestCases(IEnumerable<IXunitTestCase> tests, IMessageSink results, ITestFrameworkExecutionOptions options)
        {
            using var runner = new Runner(TestAssembly, tests, DiagnosticMessageSink, results, options);
            await runner.RunAsync();
        }
    }

    sealed class Runner(ITestAssembly assembly, IEnumerable<IXunitTestCase> tests, IMessageSink messages, IMessageSink results, ITestFrameworkExecutionOptions options)
        : XunitTestAssemblyRunner(assembly, tests, messages, results, options)
    {
        protected override async Task<RunSummary> RunTestCollectionsAsync(IMessageBus bus, CancellationTokenSource cancel)
        {
            if (Environment.GetEnvironmentVariable("TEST_SHARE") is not { } marks)
                return await base.RunTestCollectionsAsync(bus, cancel);
            var all = new RunSummary();
            foreach (IXunitTestCase test in TestCases.OrderBy(test => test.DisplayName, StringComparer.Ordinal))
                if (!cancel.IsCancellationRequested && Take(Path.Combine(marks, test.UniqueID)))
                    all.Aggregate(await RunTestCollectionAsync(bus, test.TestMethod.TestClass.TestCollection, [test], cancel));
            return all;
        }

        /// <summary>Only one process can make a file.</summary>
        static bool Take(string mark)
        {
            try
            {
                if (File.Exists(mark))
                    return false;
                File.Open(mark, FileMode.CreateNew).Dispose();
                return true;
            }
            catch (IOException)
            {
                return false;
            }
        }
    }
}

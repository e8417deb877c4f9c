using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

/// <summary>Splits the tests between several processes, because each can only run one at a time. The folder named by TEST_SHARE contains a file for each test already taken.</summary>
sealed class DistributedTestFramework(IMessageSink messages) : XunitTestFramework(messages)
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
            if (Environment.GetEnvironmentVariable("TEST_SHARE") is not { } markFolder)
                return await base.RunTestCollectionsAsync(bus, cancel);
            var total = new RunSummary();
            foreach (IXunitTestCase test in TestCases.OrderBy(test => test.DisplayName, StringComparer.Ordinal))
                if (!cancel.IsCancellationRequested && TryClaim(Path.Combine(markFolder, test.UniqueID)))
                    total.Aggregate(await RunTestCollectionAsync(bus, test.TestMethod.TestClass.TestCollection, [test], cancel));
            return total;
        }

        /// <summary>Creates the test's file and returns whether that worked. Only one process can create it, so each test only runs once.</summary>
        static bool TryClaim(string path)
        {
            try
            {
                if (File.Exists(path))
                    return false;
                File.Open(path, FileMode.CreateNew).Dispose();
                return true;
            }
            catch (IOException)
            {
                return false;
            }
        }
    }
}

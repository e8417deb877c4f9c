Console.WriteLine("Mirevale");
